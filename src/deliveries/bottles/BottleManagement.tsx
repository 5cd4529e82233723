/*
 * Shows the bottle balances grouped by customer, with a search by name and a report of the totals.
 * One request brings both parts: the groups become the rows of the list, and the totals go into a
 * state of their own for the report. The button on a card opens a form with that card's group.
 * Once the form has saved, the new group replaces the old one immediately, and a reload follows.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { Button } from '../../components/Button';
import { FootBar } from '../../components/FootBar';
import { EndOfList } from '../../components/list/EndOfList';
import { List } from '../../components/list/List';
import { NoData } from '../../components/list/NoData';
import { CardLoader } from '../../components/list/Placeholders';
import { SearchBar } from '../../components/list/SearchBar';
import { useList } from '../../components/list/useList';
import { Page } from '../../components/Page';
import { PlayYoutube } from '../../components/PlayYoutube';
import { MenuAnchor } from '../../components/window/Menu';
import { useOpening } from '../../components/window/useOpening';
import { useText } from '../../core/i18n';
import { searchRows } from '../../core/Lib/search';
import { isEmpty } from '../../core/Lib/values';
import { navigate } from '../../core/navigation';
import { BottleCard } from './BottleCard';
import { BottleTotals } from './BottleTotals';
import { type BottleBalance, type BottleTotal, getInOutBottleDetails } from './bottleActions';
import { ReturnBottleModal } from './ReturnBottleModal';

/** How many empty bottles every customer holds. */
export default function BottleManagement() {
  const t = useText();
  // Filters the rows that are already loaded. A text that is not empty also fixes the panel in
  // place and leaves out the video when nothing is found.
  const [search, setSearch] = useState('');
  // Undefined until the first load succeeds, which the report shows as loading. A later load that
  // fails keeps the previous totals.
  const [totals, setTotals] = useState<BottleTotal[]>();
  const [isShowingTotals, setShowingTotals] = useState(false);
  // The group passed to open comes back as held when the form is rendered.
  const receiving = useOpening<BottleBalance[]>();
  // Each row of this list is itself an array: the balances of one customer, one for each product.
  const list = useList<BottleBalance[]>(
    async () => {
      const result = await getInOutBottleDetails();
      // The failure is handed to the list unchanged, before the totals are touched.
      if (!result.success) return result;
      setTotals(result.totalInOutQty);
      return { success: true, rows: result.data };
    },
    { staleAfter: 'changesByOthers' },
  );

  // The user can choose another customer in the form, so the group is found by the id in the new
  // balances and not by the card that opened the form. If that customer has no group in the list
  // yet, nothing is replaced here, and only the reload can bring the group in.
  function replace(changed: BottleBalance[]) {
    list.changeRows((groups) => groups.map((group) => (group[0]?.buyer_customer_id === changed[0]?.buyer_customer_id ? changed : group)));
    // Reloads the totals, which only the service can calculate.
    list.update();
  }

  return (
    <Page foot={<FootBar actions={[{ title: t('label.report'), icon: { name: 'expand-less' }, onPress: () => setShowingTotals(true) }]} />}>
      <List
        list={list}
        data={searchRows(list.rows, search, ([first]) => [first?.name])}
        search={search}
        keyExtractor={([first]) => String(first?.buyer_customer_id)}
        renderItem={(rows) => <BottleCard rows={rows} onReceive={receiving.open} />}
        waiting={<CardLoader iRow={3} />}
        empty={
          <View style={{ flexGrow: 1 }}>
            <NoData text={t('message.noContent')} />
            {isEmpty(search) && <PlayYoutube topic="bottleMgmt" />}
          </View>
        }
        end={<EndOfList />}
        isPanelFixed={search !== ''}
        panel={
          <SearchBar
            placeholder={t('label.searchByName')}
            delay={300}
            onChangeText={setSearch}
            end={
              <MenuAnchor
                items={[
                  { title: t('btn.receiveBottles'), onPress: () => navigate('receiveBottles') },
                  { title: t('label.detailReport'), onPress: () => navigate('bottleList') },
                ]}
              >
                {(menu) => <Button small title={`${t('btn.more')} >>`} {...menu} />}
              </MenuAnchor>
            }
          />
        }
      />
      <BottleTotals visible={isShowingTotals} onClose={() => setShowingTotals(false)} totals={totals} />
      {receiving.render((window, held) => (
        <ReturnBottleModal {...window} held={held} onReceived={replace} />
      ))}
    </Page>
  );
}
