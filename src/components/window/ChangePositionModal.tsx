import { useState } from 'react';
import { useText } from '../../core/i18n';
import { Button } from '../Button';
import { ButtonRow } from '../ButtonRow';
import { Select } from '../form/Select';
import { CancelButton } from './CancelButton';
import { Dialog } from './Dialog';

type Props = {
  visible: boolean;
  onClose: () => void;
  currentPosition: number;
  positions: number[];
  /** Saves the position, and closes the dialog once the list has reloaded. */
  setPosition: (position: number) => Promise<void>;
  /** The title of the second button, "Cancel" by default. */
  closeTitle?: string;
};

/** A dialog to move a record to another position in its list. */
export function ChangePositionModal({ visible, onClose, currentPosition, positions, setPosition, closeTitle }: Props) {
  const t = useText();
  const [position, pick] = useState(currentPosition);
  return (
    <Dialog visible={visible} onClose={onClose} hasCross title={t('label.changePosition')}>
      <Select
        label={t('label.changePosition')}
        data={positions.map((place) => ({ id: place, name: `Position-${place}` }))}
        value={position}
        onChange={pick}
      />
      <ButtonRow>
        <CancelButton title={closeTitle} onPress={onClose} />
        <Button title={t('btn.update')} onPress={() => setPosition(position)} />
      </ButtonRow>
    </Dialog>
  );
}
