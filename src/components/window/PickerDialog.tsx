import { FlatList, StyleSheet, View } from 'react-native';
import { useBrand } from '../../core/side';
import { color, radius, ruledRow, size } from '../../core/theme';
import { AppText } from '../AppText';
import { Icon } from '../Icon';
import { Press } from '../Press';
import { CancelButton } from './CancelButton';
import { Dialog } from './Dialog';

/** An entry to choose from. Most records of the service can be used as they are. */
export type Choice<Id> = {
  id: Id;
  name: string;
  /** A second line that tells apart entries with the same name. Not shown in dialogs. */
  subtitle?: string;
  /** The colour of a status, shown as a dot before the name. */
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

/** A dialog to choose one entry of a short list. For people and products, use `SearchModal`. */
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
        // Two rows above the selected one show that the list starts before it.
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
