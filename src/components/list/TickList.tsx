import { memo, useCallback, useId, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useText } from '../../core/i18n';
import { searchRows } from '../../core/Lib/search';
import { toggled } from '../../core/Lib/values';
import { color, ruledRow, size, space } from '../../core/theme';
import { AppText } from '../AppText';
import { CheckBoxInput, CheckRow } from '../form/CheckBoxInput';
import { SearchField } from '../form/SearchField';
import { describedBy } from '../Press';
import { List } from './List';
import type { LoadedList } from './useList';

type Id = number | string;
type Texts = { title: string; subtitle?: string };

type Props<Row extends { id: Id; name: string }> = {
  /** Left out if the rows are loaded already. */
  list?: LoadedList;
  rows: readonly Row[];
  /** The texts of a row. The search only looks at names. */
  textsOf: (row: Row) => Texts;
  /** The ids in the order of ticking, including rows that the search hides. */
  ticked: readonly Id[];
  onChange: (ticked: Row['id'][]) => void;
  /** The rows that "Select All" ticks: those that the search finds, or every row. Without it, there is no "Select All". */
  all?: 'found' | 'every';
  /** Shows the number of ticked rows beside "Select All". */
  hasCount?: boolean;
  placeholder?: string;
};

const idle = () => undefined;
const loadedAlready: LoadedList = { status: 'ready', refresh: idle, reload: idle, loadMore: idle };

/** A list of records to tick, with a search. The caller adds the button that saves them. */
export function TickList<Row extends { id: Id; name: string }>({
  list = loadedAlready,
  rows,
  textsOf,
  ticked,
  onChange,
  all,
  hasCount = false,
  placeholder,
}: Props<Row>) {
  const t = useText();
  const [search, setSearch] = useState('');
  const [isAll, setAll] = useState(false);
  const found = searchRows(rows, search, ({ name }) => [name]);

  // The rows always get the same function, so that a tick only renders its own row.
  const toggle = (id: Row['id']) => {
    const next = toggled(ticked, id);
    if (next.length === 0 && all === 'found') setAll(false);
    onChange(next);
  };
  const newest = useRef(toggle);
  newest.current = toggle;
  const press = useCallback((id: Id) => newest.current(id), []);

  function toggleAll() {
    setAll(!isAll);
    onChange(isAll ? [] : (all === 'found' ? found : rows).map(({ id }) => id));
  }

  const isTicked = new Set(ticked);
  return (
    <List
      list={list}
      data={found}
      extraData={ticked}
      keyboardDismissMode="on-drag"
      search={search}
      empty={<View />}
      keyExtractor={({ id }) => String(id)}
      renderItem={(row) => <TickRow {...textsOf(row)} id={row.id} checked={isTicked.has(row.id)} onPress={press} />}
      panel={
        <View style={styles.panel}>
          <SearchField onChangeText={setSearch} placeholder={placeholder} />
          {all && (
            <CheckBoxInput
              title={hasCount ? `${t('label.selectAll')} (${ticked.length})` : t('label.selectAll')}
              checked={isAll}
              onPress={toggleAll}
              style={styles.all}
            />
          )}
        </View>
      }
    />
  );
}

type RowProps = Texts & {
  id: Id;
  /** A warning about a row that can be ticked nevertheless. */
  warning?: string;
  checked: boolean;
  onPress: (id: Id) => void;
};

/** A row of the list, for lists with their own search or footer. */
export const TickRow = memo(({ id, title, subtitle, warning, checked, onPress }: RowProps) => {
  const detailsId = useId();
  const details = [subtitle, warning].filter(Boolean).join(', ') || undefined;
  return (
    <CheckRow label={title} {...describedBy(detailsId, details)} checked={checked} isBoxLast onPress={() => onPress(id)} style={styles.row}>
      <View style={styles.fill}>
        <AppText kind="strong" numberOfLines={1}>
          {title}
        </AppText>
        <View id={detailsId}>
          {subtitle !== undefined && subtitle !== '' && (
            <AppText kind="note" tone="inkSoft" numberOfLines={1}>
              {subtitle}
            </AppText>
          )}
          {warning !== undefined && (
            <AppText kind="note" tone="danger" style={styles.warning}>
              {warning}
            </AppText>
          )}
        </View>
      </View>
    </CheckRow>
  );
});

const styles = StyleSheet.create({
  fill: { flex: 1 },
  panel: { backgroundColor: color.white },
  warning: { fontWeight: '700' },
  // The box is in line with those of the rows.
  all: { marginHorizontal: space.m, flexDirection: 'row-reverse' },
  row: { ...ruledRow, minHeight: size.main, paddingVertical: space.xs, paddingHorizontal: space.m, backgroundColor: color.white },
});
