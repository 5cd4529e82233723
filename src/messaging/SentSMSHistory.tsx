import { useCallback, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '../components/AppText';
import { EndOfList } from '../components/EndOfList';
import { FilterPanel } from '../components/FilterPanel';
import { FootStrip, Page } from '../components/Foot';
import { List } from '../components/List';
import { NoData } from '../components/NoData';
import type { DateRange } from '../components/quickDates';
import { Select } from '../components/Select';
import { useList } from '../components/useList';
import { useText } from '../core/i18n';
import { isDeliveryMode, useBrand } from '../core/side';
import { store, useAppSelector } from '../core/store';
import { space } from '../core/theme';
import { getCustomersActions } from '../customers/customerActions';
import { getSellersAction } from '../milk-collection/mcSellerActions';
import { ShowMoreOptions } from './ShowMoreOptions';
import { SMSRow } from './SMSRow';
import { getSentSmsLog, type SmsLogEntry } from './smsActions';
import { STATUS_CHOICES } from './smsStatus';

/** Null stands for everybody, once that was chosen. */
type LogFilter = DateRange & { receiverId?: number | null; status?: string };

function fromToday(): LogFilter {
  const today = new Date();
  return { startDate: today, endDate: today };
}

/** What the service has sent for the dairy: to customers, or on the side of milk collection to sellers. */
export default function SentSMSHistory() {
  const t = useText();
  const brand = useBrand();
  const isSale = isDeliveryMode();
  const [filter, setFilter] = useState(fromToday);
  const [totalUsed, setTotalUsed] = useState(0);
  const [opened, setOpened] = useState<SmsLogEntry>();
  const list = useList<SmsLogEntry>(
    async (page) => {
      const { receiverId, status = '', ...dates } = filter;
      const answer = await getSentSmsLog({ ...dates, receiverId: receiverId ?? undefined, status, page, type: isSale ? 'bc' : 'mc' });
      if (!answer.success) return answer;
      setTotalUsed(answer.data.total_used);
      return { success: true, rows: answer.data.sms_logs, nextPage: answer.data.meta.next_page };
    },
    { wanted: filter, goesBack: true },
  );

  const receivers = useAppSelector((state) => (isSale ? state.customers.customers : state.milkCollection.sellers.sellers));
  useEffect(() => {
    const { customers, milkCollection } = store.getState();
    if (isSale) customers.customers.length === 0 && void getCustomersActions();
    else milkCollection.sellers.sellers.length === 0 && void getSellersAction();
  }, [isSale]);

  const open = useCallback((entry: SmsLogEntry) => setOpened(entry), []);
  const receiverLabel = t(isSale ? 'label.selectCustomer' : 'collection.label.selectSeller');
  return (
    <Page
      foot={
        <FootStrip style={{ backgroundColor: brand }}>
          <AppText kind="strong" tone="white" align="center" style={styles.total}>
            {t('label.totalSmsUsed')} {totalUsed}
          </AppText>
        </FootStrip>
      }
    >
      <List
        list={list}
        data={list.rows}
        keyExtractor={({ id }) => String(id)}
        renderItem={(entry) => <SMSRow entry={entry} onOpen={open} />}
        empty={<NoData text={t('message.noContent')} />}
        end={<EndOfList />}
        panel={
          <FilterPanel dates={filter} onDates={(dates) => setFilter({ ...filter, ...dates })} hasMenu={false}>
            <View style={styles.row}>
              <Select
                label={receiverLabel}
                placeholder={receiverLabel}
                title={t(isSale ? 'label.filerByCustomer' : 'label.filterBySeller')}
                data={[{ id: null, name: t('placeholder.allCustomers') }, ...receivers]}
                value={filter.receiverId}
                onChange={(receiverId) => setFilter({ ...filter, receiverId })}
                boxStyle={styles.half}
                search
              />
              <Select<string | undefined>
                label={t('label.selectStatus')}
                placeholder={t('label.selectStatus')}
                data={STATUS_CHOICES.map(({ id, title, tint }) => ({ id, name: t(title), tint }))}
                value={filter.status}
                onChange={(status) => setFilter({ ...filter, status })}
                boxStyle={styles.half}
              />
            </View>
          </FilterPanel>
        }
      />
      {opened && <ShowMoreOptions entry={opened} onClose={() => setOpened(undefined)} />}
    </Page>
  );
}

const styles = StyleSheet.create({
  total: { padding: space.m },
  row: { flexDirection: 'row', gap: space.xs },
  half: { flex: 1 },
});
