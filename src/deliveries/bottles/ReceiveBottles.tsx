/*
 * Lists the bottles that customers hold, lets the user correct the returned numbers and saves them
 * together. The loaded rows are not changed by typing: edits live in a separate record under the
 * key of their row, and both are combined into receipts on saving. A customer in the route limits
 * the request to that customer and puts a note where the search field would be. After a successful
 * save the screen goes back.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { Button } from '../../components/Button';
import { EndOfList } from '../../components/list/EndOfList';
import { List } from '../../components/list/List';
import { SearchBar } from '../../components/list/SearchBar';
import { useList } from '../../components/list/useList';
import { Foot, Page } from '../../components/Page';
import { Shelf } from '../../components/Shelf';
import { useLeave } from '../../components/useLeave';
import { useText } from '../../core/i18n';
import { searchRows } from '../../core/Lib/search';
import { askFirst, showToast } from '../../core/messages';
import type { ScreenProps } from '../../core/routes';
import { color, radius, space } from '../../core/theme';
import { type BottleReceipt, getCustAllBottles, type HeldBottles, receiveBottlesAction } from './bottleActions';
import { ReceiveGroup } from './ReceiveGroup';
import { byCustomer, keyOf, toReceipts, untouchedBottles } from './receipt';

/** Records the empty bottles that customers return, for all of them at once or for a single one. */
export default function ReceiveBottles({ route }: ScreenProps<'receiveBottles'>) {
  const t = useText();
  const { goBack } = useLeave();
  const customerId = route.params?.customerId;
  /** The numbers that the user has changed. For all others, every bottle counts as returned. */
  const [counts, setCounts] = useState<Record<string, string>>({});
  // An entry stays once it is made, so typing the old number again still counts as an edit.
  const hasEdits = Object.keys(counts).length > 0;
  const list = useList<HeldBottles>(() => getCustAllBottles({ customerId }), { hasEdits, goesBack: true });
  const [search, setSearch] = useState('');
  // The search runs before the grouping, on single rows. Saving still starts from the loaded rows,
  // so this affects just what is displayed.
  const shown = searchRows(list.rows, search, ({ customer_name }) => [customer_name]);
  const groups = byCustomer(shown);

  // Stores the text as typed, even when it is empty. With a max_qty of 5, "5" shows the message
  // and "4" does not. The test for more than 0 keeps it quiet for an empty field or a maximum of
  // 0.
  function change(row: HeldBottles, count: string) {
    setCounts((held) => ({ ...held, [keyOf(row)]: count }));
    if (Number(count) > 0 && Number(count) === row.max_qty) showToast(`Max ${row.max_qty} quantity chosen`);
  }

  async function save() {
    const receipts = toReceipts(list.rows, counts);
    // The numbers that a search hides are saved too, which may surprise the user.
    const hidden = list.rows.filter((row) => !shown.includes(row));
    // At 0 there is nothing to ask, and the save goes ahead. Otherwise it waits for the user's yes
    // and sends the receipts that were built before the question.
    const count = untouchedBottles(hidden, counts);
    if (count === 0) return receive(receipts);
    askFirst({ message: t('message.receiveUntouchedBottles', { count }), yes: t('btn.yes'), onYes: () => receive(receipts) });
  }
  // On failure the screen stays open with the typed numbers, so the user can try again. On success
  // the numbers are not cleared, so hasEdits is still true when goBack runs.
  async function receive(receipts: BottleReceipt[]) {
    if (!(await receiveBottlesAction(receipts, counts)).success) return;
    showToast(t('message.recordsUpdated'));
    goBack();
  }

  // Saving is disabled while loading and also when the search finds nobody. The list gets the
  // counts as extraData because typing changes them but not the loaded rows, and the fields must
  // be drawn again.
  return (
    <Page
      foot={
        <Foot>
          <Button title={t('btn.save')} disabled={list.status === 'loading' || groups.length === 0} onPress={save} />
        </Foot>
      }
    >
      <List
        list={list}
        data={groups}
        search={search}
        extraData={counts}
        keyExtractor={([first]) => String(first?.position)}
        renderItem={(rows) => <ReceiveGroup rows={rows} counts={counts} onChange={change} />}
        empty={<View />}
        end={<EndOfList />}
        isPanelFixed={search !== ''}
        panel={
          customerId === undefined ? (
            <SearchBar placeholder={t('label.searchByName')} delay={500} onChangeText={setSearch} />
          ) : (
            <Shelf style={styles.shelf}>
              <AppText style={styles.note}>Please enter the number of empty bottles received.</AppText>
            </Shelf>
          )
        }
      />
    </Page>
  );
}

const styles = StyleSheet.create({
  shelf: { padding: space.s, paddingTop: 0 },
  note: { padding: space.m, borderRadius: radius.card, backgroundColor: color.brandMist, overflow: 'hidden' },
});
