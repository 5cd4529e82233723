import type { ReactNode } from 'react';
import { useText } from '../../core/i18n';
import { Button } from '../Button';
import { SheetButtons } from '../ButtonRow';
import { LoadingOrFailed } from '../list/NotLoaded';
import type { Load } from '../list/useLoad';
import { CancelButton } from '../window/CancelButton';
import { Sheet } from '../window/Sheet';

type Props = {
  visible: boolean;
  /** The caller keeps choices that are not applied yet. */
  onClose: () => void;
  /** Adds a "Reset" button, which also closes the sheet. */
  onReset?: () => void;
  /** Called by "Apply Filter". The sheet then closes by itself. */
  onApply: () => void;
  /** The state of loading the choices. Until they are loaded, nothing can be applied. */
  load?: Load;
  height?: number;
  /** The title of the second button, "Close" by default. */
  closeTitle?: string;
  children: ReactNode;
};

/** A sheet with the filters of a list. */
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
      {isAwaited ? <LoadingOrFailed {...load} /> : children}
    </Sheet>
  );
}
