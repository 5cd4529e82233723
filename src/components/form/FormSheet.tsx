import type { ComponentProps, ReactNode } from 'react';
import { Button } from '../Button';
import { SheetButtons } from '../ButtonRow';
import { CancelButton } from '../window/CancelButton';
import { Sheet } from '../window/Sheet';

type Props = Pick<ComponentProps<typeof Sheet>, 'visible' | 'onClose' | 'title' | 'height' | 'plain' | 'closeOnPull'> & {
  /** The title of the main button. */
  submitTitle: string;
  onSubmit: () => unknown;
  /** The main button deletes or cancels something. */
  danger?: boolean;
  disabled?: boolean;
  /** The title of the main button while it is busy. */
  busyTitle?: string;
  /** The title of the second button, "Cancel" by default. */
  closeTitle?: string;
  children: ReactNode;
};

/** A sheet with a form. A tap above it doesn't close it, since a stray one would lose the input. */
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
