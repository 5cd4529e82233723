import type { ReactNode } from 'react';
import { useText } from '../../core/i18n';
import { Button } from '../Button';
import { SheetButtons } from '../ButtonRow';
import { Awaited } from '../list/NotLoaded';
import type { Load } from '../list/useLoad';
import { CancelButton } from '../window/CancelButton';
import { Sheet } from '../window/Sheet';

type Props = {
  visible: boolean;
  /** What was chosen but not applied stays with the caller. */
  onClose: () => void;
  /** Offers to begin anew. */
  onReset?: () => void;
  /** The sheet closes by itself. */
  onApply: () => void;
  /** Of what there is to choose from: until that is there, nothing can be applied. */
  load?: Load;
  height?: number;
  /** The second button; else "Close". */
  closeTitle?: string;
  children: ReactNode;
};

/** The frame of what limits a list: Reset at its title, Close and Apply at its foot. */
export function FilterSheet({ visible, onClose, onReset, onApply, load, height, closeTitle, children }: Props) {
  const t = useText();
  const andClose = (step: () => void) => () => {
    step();
    onClose();
  };
  const isAwaited = load && load.status !== 'ready';
  return (
    <Sheet
      visible={visible}
      onClose={onClose}
      height={height}
      title={t('v2.filters.label.filters')}
      action={onReset && { text: t('v2.filters.btn.reset'), onPress: andClose(onReset) }}
      footer={
        <SheetButtons>
          <CancelButton title={closeTitle ?? t('v2.filters.btn.close')} onPress={onClose} />
          <Button title={t('v2.filters.btn.applyFilter')} disabled={isAwaited} onPress={andClose(onApply)} />
        </SheetButtons>
      }
    >
      {isAwaited ? <Awaited {...load} /> : children}
    </Sheet>
  );
}
