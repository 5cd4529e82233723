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
  placeholder?: string;
  data?: readonly Row<Id>[];
  /** Replaces `data`, for searches that don't only look at names. */
  find?: (typed: string) => readonly Row<Id>[];
  value?: Id;
  onSelect: (id: Id, name: string) => void;
  /** Shown if there are no rows, instead of the usual note. */
  empty?: ReactElement;
};

/** A sheet to find one of thousands of records by name. To let users clear the choice, add an entry such as "All customers" to `data`. */
export function SearchModal<Id>({ title, ...props }: Props<Id>) {
  const t = useText();
  return (
    <Sheet
      visible={props.visible}
      onClose={props.onClose}
      title={title ?? t('label.filerByCustomer')}
      hasCross
      height={0.95}
      plain
      footer={<Button title={t('btn.close').toUpperCase()} onPress={props.onClose} style={styles.fill} />}
    >
      <SearchList {...props} />
    </Sheet>
  );
}

/** Mounted anew each time the sheet opens, so that the search field is empty. */
function SearchList<Id>({ placeholder, data = [], find, value, onSelect, onClose, empty }: Omit<Props<Id>, 'title'>) {
  const [typed, setTyped] = useState('');
  return (
    <>
      <SearchField placeholder={placeholder} onChangeText={setTyped} />
      <FlashList
        // Scroll back to the first row for each search.
        key={typed}
        CellRendererComponent={ListCell}
        data={find?.(typed) ?? searchRows(data, typed, ({ name }) => [name])}
        keyExtractor={({ id }, index) => String(id ?? index)}
        keyboardShouldPersistTaps="handled"
        keyboardDismissMode="on-drag"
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
