/*
 * Lists bottle movements page by page for a range of dates and, if one is given, a customer. The
 * filter is the shared state: the search panel changes it, the page requests send it, and the
 * report opened from the foot bar receives it too. Deleting takes back the received bottles of a
 * row. It asks first, then calls the service, and changes the row in the list after the service
 * has succeeded.
 */
import { useState } from 'react';
import { FootBar } from '../../components/FootBar';
import { IconButton } from '../../components/IconButton';
import { EndOfList } from '../../components/list/EndOfList';
import { List } from '../../components/list/List';
import { NoData } from '../../components/list/NoData';
import { TableListLoader } from '../../components/list/Placeholders';
import { TableHead, TableRow } from '../../components/list/Table';
import { useList } from '../../components/list/useList';
import { Page } from '../../components/Page';
import { useOpening } from '../../components/window/useOpening';
import { useText } from '../../core/i18n';
import { dateDMFormat } from '../../core/Lib/dates';
import { isEmpty } from '../../core/Lib/values';
import { askToDelete, showToast } from '../../core/messages';
import type { ScreenProps } from '../../core/routes';
import { color } from '../../core/theme';
import type { HistoryFilter } from '../../reports/history/history';
import { SearchFilter } from '../../reports/history/SearchFilter';
import { type BottleMovement, deleteReceiveBottle, getBottleListDetails } from './bottleActions';
import { TotalInOutBottleModal } from './TotalInOutBottleModal';

/** The history of bottles that went out and came back, day by day. */
export default function BottleList({ route }: ScreenProps<'bottleList'>) {
  const t = useText();
  // The function runs on the first render only. Both ends of the range are the same moment, so the
  // screen starts with today. The customer is undefined when the route names none.
  const [filter, setFilter] = useState<HistoryFilter>(() => {
    const today = new Date();
    return { startDate: today, endDate: today, customerId: route.params?.customerId };
  });
  const totals = useOpening();
  const list = useList((page) => getBottleListDetails({ ...filter, page }), { wanted: filter });

  // The receipt is identified by customer, date and product, not by the id of the row. If the
  // service fails, the list stays as it was.
  async function remove(row: BottleMovement) {
    const receipt = { customerId: row.customer_id, date: row.order_date, productId: row.product_id };
    if (!(await deleteReceiveBottle(receipt)).success) return;
    // The row stays if the customer also received bottles on that day.
    const rest = isEmpty(row.out_qty) ? [] : [{ ...row, in_qty: null }];
    // Puts zero or one row in the place of the deleted one. With 5 out and 3 in, the row stays
    // with 5 out and an empty "in"; with nothing out, it disappears. The row is found by identity,
    // so if the list has loaded new objects in the meantime, nothing is replaced.
    list.changeRows((rows) => rows.flatMap((one) => (one === row ? rest : [one])));
    showToast(t('message.deleted'));
  }
  // Names the customer, the product and the date, since a customer can have several similar rows.
  // The deletion starts from onYes.
  const confirmToDelete = (row: BottleMovement) =>
    askToDelete({ whom: `${row.customer_name}, ${row.product_name}\n${dateDMFormat(row.order_date)}`, onYes: () => remove(row) });

  // The cells below follow this order. The last column holds the delete button, which needs an
  // in_qty above 0: null becomes 0 and undefined becomes NaN, so neither shows a button. That is
  // also why the button goes away once a deletion has set in_qty to null.
  const columns = [
    { title: t('label.date'), flex: 2 },
    { title: t('label.name'), flex: 3 },
    { title: t('label.product'), flex: 3 },
    { title: t('label.out'), flex: 1.6, isFigure: true },
    { title: t('label.in'), flex: 1.5, isFigure: true },
    { title: '#', flex: 1.6 },
  ];
  return (
    <Page foot={<FootBar actions={[{ title: t('label.report'), icon: { name: 'expand-less' }, onPress: () => totals.open() }]} />}>
      <List
        list={list}
        data={list.rows}
        keyExtractor={({ id }) => id}
        head={list.rows.length > 0 ? <TableHead columns={columns} /> : undefined}
        renderItem={(row, index) => (
          <TableRow
            columns={columns}
            index={index}
            cells={[
              dateDMFormat(row.order_date),
              row.customer_name,
              row.product_name,
              row.out_qty ?? '',
              row.in_qty ?? '',
              Number(row.in_qty) > 0 && (
                <IconButton
                  name="delete"
                  label={`${row.customer_name}: ${t('btn.delete')}`}
                  color={color.danger}
                  onPress={() => confirmToDelete(row)}
                />
              ),
            ]}
          />
        )}
        waiting={<TableListLoader />}
        empty={<NoData text={t('message.noContent')} />}
        end={<EndOfList />}
        panel={<SearchFilter value={filter} onChange={setFilter} />}
      />
      {totals.render((window) => (
        <TotalInOutBottleModal {...window} filter={filter} />
      ))}
    </Page>
  );
}
