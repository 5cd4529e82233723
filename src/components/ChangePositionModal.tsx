/*
 * Offers the given positions and passes the picked one to the caller together with the record's
 * id. The pick is local state that starts at the current position, and starts anew when the dialog
 * gets another record or the record has moved.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useText } from '../core/i18n';
import { space } from '../core/theme';
import { CancelButton } from './CancelButton';
import { Dialog } from './Dialog';
import { Button } from './Press';
import { Select } from './Select';

type Props = {
  visible: boolean;
  onClose: () => void;
  /** The record, and the place where it stands now. */
  id?: number;
  currentPosition?: number;
  positions: number[];
  /** Sends the change. The caller closes when the list has been loaded anew. */
  setPosition: (change: { id?: number; position?: number }) => void;
  isSubmitting?: boolean;
};

/** Gives a record another place in its list. */
export function ChangePositionModal({ visible, onClose, id, currentPosition, positions, setPosition, isSubmitting = false }: Props) {
  const t = useText();
  // Contains the position too, since a moved record keeps its id: "7 3" becomes "7 5".
  const record = `${id} ${currentPosition}`;
  const [shown, setShown] = useState(record);
  // Stays undefined until the user picks something if there is no current position.
  const [position, pick] = useState(currentPosition);
  // Setting state while rendering makes React render again at once, before the old pick can show.
  // The condition ends this: on the second run, both strings are equal.
  if (shown !== record) {
    setShown(record);
    pick(currentPosition);
  }
  return (
    <Dialog visible={visible} onClose={onClose} title={t('label.changePosition')}>
      <Select
        label={t('label.changePosition')}
        data={positions.map((place) => ({ id: place, name: `Position-${place}` }))}
        value={position}
        onChange={pick}
      />
      <View style={styles.buttons}>
        <CancelButton disabled={isSubmitting} onPress={onClose} style={styles.half} />
        <Button title={t('btn.update')} loading={isSubmitting} onPress={() => setPosition({ id, position })} style={styles.half} />
      </View>
    </Dialog>
  );
}

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', gap: space.s, marginTop: space.s },
  half: { flex: 1 },
});
