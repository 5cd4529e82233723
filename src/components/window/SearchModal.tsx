import { FlashList } from '@shopify/flash-list';
import { type ReactElement, useState } from 'react';
import { StyleSheet } from 'react-native';
import { useText } from '../../core/i18n';
import { searchRows } from '../../core/Lib/search';
import { space } from '../../core/theme';
import { Button } from '../Button';
import { SearchField } from '../form/SearchField';
import { ListCell } from '../list/ListCell';
import { NoData } from '../list/NoData';
import { type Option, OptionRow } from './OptionsSheet';
import type { Choice } from './PickerDialog';
import { Sheet } from './Sheet';

type Row<Id> = Choice<Id> & Pick<Option, 'icon' | 'photo'>;

type Props<Id> = {
  visible: boolean;
  onClose: () => void;
  title?: string;
  /** What the search field says while it is empty. */
  placeholder?: string;
  data?: readonly Row<Id>[];
  /** In place of `data`, for rows that are not found by their name alone. */
  find?: (typed: string) => readonly Row<Id>[];
  value?: Id;
  onSelect: (id: Id, name: string) => void;
  /** Stands under the search field while there is nothing to list; else it says so. */
  empty?: ReactElement;
};

/**
 * Finds one record among thousands by its name. An entry that clears the choice, such as "All customers", is put into
 * `data` by the caller.
 */
export function SearchModal<Id>({ title, ...props }: Props<Id>) {
  const t = useText();
  return (
    <Sheet
      visible={props.visible}
      onClose={props.onClose}
      title={title ?? t('label.filerByCustomer')}
      height={0.95}
      plain
      footer={<Button title={t('btn.close').toUpperCase()} onPress={props.onClose} style={styles.fill} />}
    >
      <SearchList {...props} />
    </Sheet>
  );
}

/** Made anew with each opening, so that the search begins empty. */
function SearchList<Id>({ placeholder, data = [], find, value, onSelect, onClose, empty }: Omit<Props<Id>, 'title'>) {
  const [typed, setTyped] = useState('');
  return (
    <>
      <SearchField placeholder={placeholder} onChangeText={setTyped} />
      <FlashList
        CellRendererComponent={ListCell}
        data={find?.(typed) ?? searchRows(data, typed, ({ name }) => [name])}
        keyExtractor={({ id }, index) => String(id ?? index)}
        keyboardShouldPersistTaps="handled"
        showsVerticalScrollIndicator={false}
        contentContainerStyle={styles.list}
        ListEmptyComponent={empty ?? <NoData />}
        renderItem={({ item: { id, name, subtitle, icon, photo } }) => (
          <OptionRow
            title={name}
            subtitle={subtitle}
            icon={icon}
            photo={photo}
            chosen={id === value}
            onPress={() => {
              onSelect(id, name);
              onClose();
            }}
          />
        )}
      />
    </>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  list: { paddingHorizontal: space.m },
});
