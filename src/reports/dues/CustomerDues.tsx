/*
 * Shows what customers owe up to a selectable day, with a search, a total in the header and a file
 * request in the foot. The chosen day goes into useDueList, which returns the list for that day,
 * or undefined, plus a function to generate one. The rows feed both the header's total and the
 * searched cards, and a pressed card opens its options. What replaces an empty list depends on the
 * status: preparing, finished without dues, or not requested yet.
 */
import { useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '../../components/Button';
import { CardLayout } from '../../components/CardLayout';
import { DownloadIconCompo } from '../../components/DownloadIconCompo';
import { FootBar } from '../../components/FootBar';
import { SearchField } from '../../components/form/SearchField';
import { Select } from '../../components/form/Select';
import { LongTitle } from '../../components/LongTitle';
import { EndOfList } from '../../components/list/EndOfList';
import { List } from '../../components/list/List';
import { NoData } from '../../components/list/NoData';
import { Page } from '../../components/Page';
import { Shelf } from '../../components/Shelf';
import { useDebounce } from '../../components/useDebounce';
import { useOpening } from '../../components/window/useOpening';
import { useText } from '../../core/i18n';
import { dateHFormat } from '../../core/Lib/dates';
import { downloadSnackbarMessage } from '../../core/Lib/files';
import { money, sumOf } from '../../core/Lib/numbers';
import { searchRows } from '../../core/Lib/search';
import { reqDownloadFile } from '../../core/server/fileRequests';
import { space } from '../../core/theme';
import { BeingPrepared } from './BeingPrepared';
import { DueCard } from './DueCard';
import { DueOptions } from './DueOptions';
import type { Due } from './dueActions';
import { tillDates } from './dues';
import { useDueList } from './useDueList';

/** The dues of all customers up to a chosen day. */
export default function CustomerDues() {
  const t = useText();
  const navigation = useNavigation();
  // Computed once and kept, because useDueList compares days by identity: an equal but newly built
  // Date would count as another day and hide the list. On 20 March the choices are 15 March, 20
  // March, the last day of February and 31 January, and the last day of February is shown first.
  // Up to the 15th of a month, the middle day is left out.
  const [days] = useState(tillDates);
  const [tillDate, setTillDate] = useState(days.first);
  const { dueList, generate, list } = useDueList(tillDate);
  const [search, setSearch] = useState('');
  // Typing changes the search only after a pause of 300 ms, so the rows aren't filtered again on
  // each key.
  const afterPause = useDebounce(300);
  // Holds the row whose options are open. The cards call its open function with their row, and its
  // render function hands that row to the sheet.
  const options = useOpening<Due>();

  // Empty both before an answer and when the service leaves out the data.
  const rows = dueList?.data || [];
  // Adds up all rows, not just those that match the search, so the header stays the same while the
  // user types. Two fixed decimals turn a sum such as 0.30000000000000004 into "0.30".
  const total = sumOf(rows, ({ due }) => due).toFixed(2);
  // The total is unknown while the service prepares the list.
  const sum = dueList && dueList.status !== 'pending' ? `( ${money(total)} )` : '';
  // Trimmed because the title ends in a space when the sum is blank.
  const title = `${t('header.duesList')} ${sum}`.trim();
  // Runs again when the title changes, since the header is drawn by the navigator and not by this
  // component.
  useEffect(() => navigation.setOptions({ title, headerTitle: LongTitle, headerRight: DownloadIconCompo }), [navigation, title]);

  async function download() {
    // Start and end are the same day, as dues are a balance on one day rather than a range. The
    // message appears only if the request succeeded.
    const { success } = await reqDownloadFile({ reqType: 'due_list_report_file', startDate: tillDate, endDate: tillDate });
    if (success) downloadSnackbarMessage();
  }

  return (
    <Page
      foot={
        <FootBar actions={[{ title: t('btn.download'), icon: { family: 'FontAwesome', name: 'cloud-download' }, onPress: download }]} />
      }
    >
      <List
        list={list}
        data={searchRows(rows, search, ({ name, mobile_no, address }) => [name, mobile_no, address])}
        search={search}
        keyExtractor={({ id }) => String(id)}
        renderItem={(row) => <DueCard row={row} onPress={options.open} />}
        empty={
          dueList?.status === 'pending' ? (
            <BeingPrepared text={t('message.weAreGeneratingReport')} />
          ) : (
            <NoData image="duesListReportIcon" text={t(dueList?.status ? 'message.noDues' : 'message.pleaseGenerateReport')} />
          )
        }
        end={<EndOfList />}
        panel={
          <Shelf>
            <CardLayout cardStyle={styles.card} cardItemStyle={styles.panel}>
              <View style={styles.row}>
                <Select
                  label={t('label.toDate')}
                  data={days.all.map((date) => ({ id: date, name: t('label.tillDate', { date: dateHFormat(date) }) }))}
                  value={tillDate}
                  onChange={setTillDate}
                  boxStyle={styles.date}
                />
                <Button small look="outline" title={t('btn.generateReport')} onPress={generate} style={styles.generate} />
              </View>
              <View style={styles.search}>
                <SearchField placeholder={t('label.searchByName')} onChangeText={(typed) => afterPause(() => setSearch(typed.trim()))} />
              </View>
            </CardLayout>
          </Shelf>
        }
      />
      {options.render((window, row) => (
        <DueOptions {...window} row={row} tillDate={tillDate} createdAt={dueList?.created_at} />
      ))}
    </Page>
  );
}

const styles = StyleSheet.create({
  card: { marginTop: 0 },
  panel: { paddingVertical: 0 },
  row: { flexDirection: 'row', alignItems: 'flex-end', gap: space.xs },
  date: { flex: 1 },
  // As wide as the fields above it.
  search: { marginHorizontal: -space.s },
  // Wraps the button's text, to leave the date enough room for its year.
  generate: { minHeight: 50, maxWidth: '32%', marginTop: space.s },
});
