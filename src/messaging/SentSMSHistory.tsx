/*
 * Lists the SMS log page by page for a range of dates, a receiver and a status, with the total
 * used in the footer. The side of the app picks one of two sets of texts, selector and loader, and
 * the rest of the screen is the same for both. The filter is the shared state: the panel replaces
 * it, and each request for a page sends it along. Pressing a row opens its details.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '../components/AppText';
import { FilterPanel } from '../components/form/FilterPanel';
import type { DateRange } from '../components/form/quickDates';
import { Select } from '../components/form/Select';
import { EndOfList } from '../components/list/EndOfList';
import { List } from '../components/list/List';
import { NoData } from '../components/list/NoData';
import { isKnown, useList } from '../components/list/useList';
import { useLoad } from '../components/list/useLoad';
import { FootStrip, Page } from '../components/Page';
import type { Choice } from '../components/window/PickerDialog';
import { useOpening } from '../components/window/useOpening';
import { type TextKey, useText } from '../core/i18n';
import type { ActionResult } from '../core/server/serverCalls';
import { isDeliveryMode, useBrand } from '../core/side';
import { type State, useAppSelector } from '../core/store';
import { space } from '../core/theme';
import { getCustomersActions } from '../customers/customerActions';
import { getSellersAction } from '../milk-collection/mcSellerActions';
import { ShowMoreOptions } from './ShowMoreOptions';
import { SMSRow } from './SMSRow';
import { getSentSmsLog, type SmsLogEntry } from './smsActions';
import { STATUS_CHOICES } from './smsStatus';

/** `receiverId` is empty at first, and null once the user has chosen "all". */
type LogFilter = DateRange & { receiverId: number | null | ''; status?: string };

/** The people who get the SMS: customers on the sale side, sellers on the milk-collection side. */
type Receivers = {
  /**
   * Sent with each request for the log, to tell the service which side is meant.
   */
  type: 'bc' | 'mc';
  label: TextKey;
  title: TextKey;
  /**
   * Reads the receivers from the store, while `loadReceivers` requests them. Both must belong to
   * the same side.
   */
  receiversOf: (state: State) => Choice<number>[];
  loadReceivers: (isBGCall: boolean) => Promise<ActionResult>;
};
const customers: Receivers = {
  type: 'bc',
  label: 'label.selectCustomer',
  title: 'label.filerByCustomer',
  receiversOf: (state: State) => state.customers.customers,
  loadReceivers: getCustomersActions,
};
const sellers: Receivers = {
  type: 'mc',
  label: 'collection.label.selectSeller',
  title: 'label.filterBySeller',
  receiversOf: (state: State) => state.milkCollection.sellers.sellers,
  // Ignores the flag that the other loader takes, and passes `true` in every case.
  loadReceivers: () => getSellersAction(true),
};

/**
 * Given to `useState` as a function, so "today" is worked out once, when the screen mounts, and
 * not on each render.
 */
function fromToday(): LogFilter {
  const today = new Date();
  // Both ends are the same day, so the log starts with the messages of today. The empty
  // `receiverId` matches none of the choices, unlike null, which is the id of the entry for "all".
  return { startDate: today, endDate: today, receiverId: '' };
}

/** The SMS that the service has sent for the dairy: to customers, or on the milk-collection side to sellers. */
export default function SentSMSHistory() {
  const t = useText();
  const brand = useBrand();
  // The selector and the loaders are defined outside the component, so they stay the same
  // functions from one render to the next.
  const { type, label, title, receiversOf, loadReceivers } = isDeliveryMode() ? customers : sellers;
  const [filter, setFilter] = useState(fromToday);
  const [totalUsed, setTotalUsed] = useState(0);
  const opened = useOpening<SmsLogEntry>();
  const list = useList<SmsLogEntry>(
    async (page) => {
      // The filter goes first, so `page` and `type` can't be overridden by it. `receiverId` is
      // sent as it stands, whether empty, null or a number.
      const result = await getSentSmsLog({ ...filter, page, type });
      // A failure leaves the total of the last successful answer in place.
      if (!result.success) return result;
      // The total comes with every page, and the latest answer counts. It is the figure of the
      // service, not the number of rows loaded so far.
      setTotalUsed(result.data.total_used);
      // Besides the rows, the list gets the number of the next page from the answer, so the pages
      // aren't counted here.
      return { success: true, rows: result.data.sms_logs, nextPage: result.data.meta.next_page };
    },
    { wanted: filter, goesBack: true },
  );

  // Comes from the store and not from the answer below, so receivers that are already there can be
  // chosen while the request runs.
  const receivers = useAppSelector(receiversOf);
  useLoad(loadReceivers);

  // The footer shows "…" instead of the initial 0 until the list is known, so that 0 isn't taken
  // for a real total. Each control in the panel copies the filter and replaces its own part, which
  // keeps the others' choices.
  return (
    <Page
      foot={
        <FootStrip style={{ backgroundColor: brand }}>
          <AppText kind="strong" tone="white" align="center" style={styles.total}>
            {t('label.totalSmsUsed')} {isKnown(list) ? totalUsed : '…'}
          </AppText>
        </FootStrip>
      }
    >
      <List
        list={list}
        data={list.rows}
        keyExtractor={({ id }) => String(id)}
        renderItem={(entry) => <SMSRow entry={entry} onOpen={opened.open} />}
        empty={<NoData text={t('message.noContent')} />}
        end={<EndOfList />}
        panel={
          <FilterPanel dates={filter} onDates={(dates) => setFilter({ ...filter, ...dates })} hasMenu={false}>
            <View style={styles.row}>
              <Select<LogFilter['receiverId']>
                label={t(label)}
                placeholder={t(label)}
                title={t(title)}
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
      {opened.render((window, entry) => (
        <ShowMoreOptions {...window} entry={entry} />
      ))}
    </Page>
  );
}

const styles = StyleSheet.create({
  total: { padding: space.m },
  row: { flexDirection: 'row', gap: space.xs },
  half: { flex: 1 },
});
