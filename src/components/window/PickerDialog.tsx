import { FlatList, StyleSheet, View } from 'react-native';
import { useBrand } from '../../core/side';
import { color, radius, ruledRow, size } from '../../core/theme';
import { AppText } from '../AppText';
import { Icon } from '../Icon';
import { Press } from '../Press';
import { CancelButton } from './CancelButton';
import { Dialog } from './Dialog';

/** One entry of anything to choose from; most records of the service fit as they are. */
export type Choice<Id> = {
  id: Id;
  name: string;
  /** Where a list is searched, a second line tells two of the same name apart. */
  subtitle?: string;
  /** Of a state: it stands before the name, which could not be read in it. */
  tint?: string;
};

type Props<Id> = {
  visible: boolean;
  onClose: () => void;
  title: string;
  data: readonly Choice<Id>[];
  value?: Id;
  onSelect: (id: Id) => void;
};

/** One of a short list. For people and products, which want searching, there is `SearchModal`. */
export function PickerDialog<Id>({ visible, onClose, title, data, value, onSelect }: Props<Id>) {
  const brand = useBrand();
  const chosen = data.findIndex(({ id }) => id === value);
  return (
    <Dialog visible={visible} onClose={onClose} closeOnTap title={title} plain>
      <FlatList
        role="radiogroup"
        aria-label={title}
        data={data}
        keyExtractor={({ id }) => String(id)}
        getItemLayout={(_, index) => ({ index, length: ROW, offset: ROW * index })}
        // Two rows above the chosen one tell that the list begins before it.
        initialScrollIndex={Math.max(0, chosen - 2)}
        initialNumToRender={20}
        style={styles.list}
        renderItem={({ item, index }) => (
          <Press
            accessibilityRole="radio"
            accessibilityLabel={item.name}
            aria-checked={index === chosen}
            style={styles.row}
            onPress={() => {
              onClose();
              onSelect(item.id);
            }}
          >
            <Icon
              name={index === chosen ? 'radio-button-checked' : 'radio-button-unchecked'}
              color={index === chosen ? brand : color.inkNote}
            />
            {item.tint && <View style={[styles.dot, { backgroundColor: item.tint }]} />}
            <AppText numberOfLines={2} style={[styles.name, index === chosen && styles.chosen]}>
              {item.name}
            </AppText>
          </Press>
        )}
      />
      <CancelButton onPress={onClose} />
    </Dialog>
  );
}

const ROW = size.main;

const styles = StyleSheet.create({
  list: { flexGrow: 0, flexShrink: 1, minHeight: ROW },
  row: { height: ROW, ...ruledRow },
  dot: { width: 12, height: 12, borderRadius: radius.round },
  name: { flex: 1 },
  chosen: { fontWeight: '700' },
});
