/*
 * Extends the shared search bar with a second row: a check box and, while customers are selected,
 * a button to deliver. Search text, filter, selection and delivery go straight to the parent
 * through callbacks. The tick of the box is the one piece of state kept here.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '../components/Button';
import { CheckBoxInput } from '../components/form/CheckBoxInput';
import { SearchBar } from '../components/list/SearchBar';
import { useText } from '../core/i18n';
import { space } from '../core/theme';

type Props = {
  /**
   * Counted by the parent. It is compared with 0 before the button, because a bare 0 would be
   * rendered as text outside a text element.
   */
  selectedCustomerCount: number;
  onSearch: (text: string) => void;
  onFilter: () => void;
  filterCount: number;
  onSelectAll: (isChecked: boolean) => void;
  onDeliver: () => void;
};

/** The search field, the filter and "Select all". This box changes only when it is pressed, whatever is selected on the cards. */
export function TopFieldCard({ selectedCustomerCount, onSearch, onFilter, filterCount, onSelectAll, onDeliver }: Props) {
  const t = useText();
  const [isChecked, setChecked] = useState(false);
  return (
    <SearchBar
      onChangeText={onSearch}
      onPressFilter={onFilter}
      filterCount={filterCount}
      bottomComponent={
        <View style={styles.line}>
          <CheckBoxInput
            title={`${t('label.selectAll')} (${selectedCustomerCount})`}
            checked={isChecked}
            onPress={() => {
              // Both calls use the value of this render, so the parent receives the same state
              // that the box shows next.
              onSelectAll(!isChecked);
              setChecked(!isChecked);
            }}
            style={styles.all}
          />
          {selectedCustomerCount > 0 && <Button small title={t('label.deliver')} onPress={onDeliver} style={styles.deliver} />}
        </View>
      }
    />
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: space.s, marginTop: space.xs },
  all: { flex: 1 },
  deliver: { minWidth: 110 },
});
