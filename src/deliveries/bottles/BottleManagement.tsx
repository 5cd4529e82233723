import { useState } from 'react';
import { View } from 'react-native';
import { Button } from '../../components/Button';
import { EndOfList } from '../../components/EndOfList';
import { FootBar } from '../../components/FootBar';
import { List } from '../../components/List';
import { MenuAnchor } from '../../components/Menu';
import { NoData } from '../../components/NoData';
import { Page } from '../../components/Page';
import { CardLoader } from '../../components/Placeholders';
import { PlayYoutube } from '../../components/PlayYoutube';
import { SearchBar } from '../../components/SearchBar';
import { useList } from '../../components/useList';
import { useOpening } from '../../components/useOpening';
import { others } from '../../components/useReturn';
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
  const [search, setSearch] = useState('');
  const [totals, setTotals] = useState<BottleTotal[]>();
  const [isShowingTotals, setShowingTotals] = useState(false);
  const receiving = useOpening<BottleBalance[]>();
  const list = useList<BottleBalance[]>(
    async () => {
      const answer = await getInOutBottleDetails();
      if (!answer.success) return answer;
      setTotals(answer.totalInOutQty);
      return { success: true, rows: answer.data };
    },
    { changes: others },
  );

  function replace(changed: BottleBalance[]) {
    list.changeRows((groups) => groups.map((group) => (group[0]?.buyer_customer_id === changed[0]?.buyer_customer_id ? changed : group)));
    // The totals are the service's.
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
                {(menu) => <Button small look="outline" title={`${t('btn.more')} >>`} {...menu} />}
              </MenuAnchor>
            }
          />
        }
      />
      <BottleTotals visible={isShowingTotals} onClose={() => setShowingTotals(false)} totals={totals} />
      {receiving.subject && (
        <ReturnBottleModal
          key={receiving.key}
          visible={receiving.visible}
          onClose={receiving.close}
          held={receiving.subject}
          onReceived={replace}
        />
      )}
    </Page>
  );
}
