import type { ComponentProps, ReactNode } from 'react';
import { Button } from '../Button';
import { SheetButtons } from '../ButtonRow';
import { CancelButton } from '../window/CancelButton';
import { Sheet } from '../window/Sheet';

type Props = Pick<ComponentProps<typeof Sheet>, 'visible' | 'onClose' | 'title' | 'height' | 'plain'> & {
  /** On the main button. */
  submitTitle: string;
  onSubmit: () => unknown;
  /** The main button undoes something. */
  danger?: boolean;
  disabled?: boolean;
  /** What the main button says while it works. */
  busyTitle?: string;
  /** The second button; else "Cancel". */
  closeTitle?: string;
  children: ReactNode;
};

/** A sheet in which something is typed or ticked: only its cross, its buttons and the phone's back button end it. */
export const FormSheet = ({ submitTitle, onSubmit, danger, disabled, busyTitle, closeTitle, ...sheet }: Props) => (
  <Sheet
    {...sheet}
    closeOnTap={false}
    hasCross
    footer={
      <SheetButtons>
        <CancelButton title={closeTitle} onPress={sheet.onClose} />
        <Button look={danger ? 'danger' : 'main'} title={submitTitle} busyTitle={busyTitle} disabled={disabled} onPress={onSubmit} />
      </SheetButtons>
    }
  />
);
