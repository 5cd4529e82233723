/*
 * Shows a sheet with a tick list in which the links of one area are chosen; the caller supplies
 * the texts, the rows and the server calls. Two lists work together: `rows` from the props is what
 * is drawn, while `list.rows` holds only the ids that are ticked. Opening the sheet loads the rows
 * first and then the ids of the area. Ticks change the ids on the device alone, until saving sends
 * the entire set and reports back through `onSaved`.
 */
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '../../components/Button';
import { SearchField } from '../../components/form/SearchField';
import { List } from '../../components/list/List';
import { NoData } from '../../components/list/NoData';
import { ActivityLoaderContent } from '../../components/list/Placeholders';
import { TickRow } from '../../components/list/TickList';
import { useList } from '../../components/list/useList';
import { Sheet } from '../../components/window/Sheet';
import { useText } from '../../core/i18n';
import { searchRows } from '../../core/Lib/search';
import { toggled } from '../../core/Lib/values';
import { showSnackbarMessage } from '../../core/messages';
import type { EstoreDeliveryLocation } from '../../core/routes';
import type { ActionResult } from '../../core/server/serverCalls';
import { space } from '../../core/theme';

/** The props of each sheet for an area. */
export type AreaWindowProps = { area: EstoreDeliveryLocation; visible: boolean; onClose: () => void; onSaved: () => void };

/**
 * `id` is what gets compared with the ticked ids, and `title` is the only field that the search
 * looks at.
 */
type Row = { id: number; title: string; subtitle?: string; warning?: string };

type Props = AreaWindowProps & {
  title: string;
  /** All products or delivery persons to choose from. */
  rows: Row[];
  /** Loads `rows`. Called once per visit of the screen. */
  loadRows: () => Promise<ActionResult>;
  /** Loads the ids that the area has. */
  loadLinks: (area: { locationId: number }) => Promise<ActionResult<{ rows: number[] }>>;
  /**
   * Receives every ticked id, not just the changes, and an empty list when nothing is ticked.
   */
  save: (locationId: number, chosen: number[]) => Promise<ActionResult>;
  /**
   * The text for an empty `rows`. A search without a match shows a blank view instead.
   */
  nothing: string;
  /** Shows a search field, for long lists. */
  hasSearch?: boolean;
};

/** Chooses the products or delivery persons of an area. Saving replaces the current ones, so it is only possible once they have loaded. */
export function AreaLinksWindow({ area, visible, onClose, onSaved, title, rows, nothing, hasSearch = false, ...calls }: Props) {
  const t = useText();
  // Narrows only what is drawn. A ticked row that the search hides stays in `list.rows` and is
  // saved with the others.
  const [search, setSearch] = useState('');
  const [isAll, setAll] = useState(false);
  // Set once the rows have loaded, so that later loads fetch only the ids of the area. After a
  // failure it stays false, and the next load tries the rows again.
  const hasRows = useRef(false);
  /** The ids of the ticked rows. */
  const list = useList<number>(
    async () => {
      setAll(false);
      if (!hasRows.current) {
        const loaded = await calls.loadRows();
        // Without rows there is nothing to choose from, so a real failure closes the sheet, while
        // a cancelled request leaves it as it is. In both cases the ids are not requested.
        if (!loaded.success && !loaded.isCancelReq) onClose();
        if (!loaded.success) return loaded;
        hasRows.current = true;
      }
      return calls.loadLinks({ locationId: area.id });
    },
    { wanted: visible && area, hasEdits: true },
  );

  // Replaces all ticks at once, including those of rows hidden by the search. With the rows 1, 2
  // and 3, the first press gives [1, 2, 3] and the second gives [].
  function toggleAll() {
    setAll(!isAll);
    list.changeRows(isAll ? [] : rows.map(({ id }) => id));
  }
  async function save() {
    const { success, message } = await calls.save(area.id, list.rows);
    // The sheet closes whether or not the save worked, and the message follows after a delay.
    // `onSaved` runs only after a success.
    onClose();
    if (!success) return showSnackbarMessage({ message, isError: true, delay: 500 });
    showSnackbarMessage({ message: t('message.recordsUpdated'), smallLength: true, delay: 100 });
    onSaved();
  }

  return (
    <Sheet
      visible={visible}
      onClose={onClose}
      title={title}
      height={hasSearch ? 0.75 : 0.5}
      hasCross
      closeOnTap={false}
      closeOnPull
      plain
      footer={
        <>
          <Button
            look="plain"
            title={t('label.selectAll')}
            icon={{ name: isAll ? 'check-box' : 'check-box-outline-blank' }}
            accessibilityRole="checkbox"
            aria-checked={isAll}
            disabled={list.status !== 'ready'}
            onPress={toggleAll}
            style={styles.button}
          />
          <Button title={t('btn.save')} disabled={list.status !== 'ready'} onPress={save} style={styles.button} />
        </>
      }
    >
      {hasSearch && <SearchField value={search} onChangeText={setSearch} placeholder={t('label.searchByName')} />}
      <View style={styles.fill}>
        <List
          list={list}
          data={searchRows(rows, search, (row) => [row.title])}
          extraData={list.rows}
          keyExtractor={({ id }) => String(id)}
          renderItem={(row) => (
            <TickRow {...row} checked={list.rows.includes(row.id)} onPress={() => list.changeRows((ids) => toggled(ids, row.id))} />
          )}
          waiting={<ActivityLoaderContent />}
          empty={rows.length > 0 ? <View /> : <NoData text={nothing} />}
        />
      </View>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  button: { flex: 1, paddingHorizontal: space.s },
});
