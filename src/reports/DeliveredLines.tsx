/*
 * Renders the order history from the store as a table whose rows each carry a menu to edit or
 * delete. The list argument supplies the loading state, while the rows themselves come from the
 * store. Edit passes the row's line up to the table, which opens a single modal for it; delete
 * asks first and then calls the service. Headings and rows share one column definition.
 */
import { type ComponentProps, memo } from 'react';
import { EndOfList } from '../components/list/EndOfList';
import { List } from '../components/list/List';
import { TableListLoader } from '../components/list/Placeholders';
import { TableHead, TableRow } from '../components/list/Table';
import type { LoadedList } from '../components/list/useList';
import { Menu } from '../components/window/Menu';
import { useOpening } from '../components/window/useOpening';
import { t, textOf, useText } from '../core/i18n';
import { dateDMFormat } from '../core/Lib/dates';
import { money } from '../core/Lib/numbers';
import { askToDelete, showToast } from '../core/messages';
import type { OrderHistoryRow } from '../core/slices/orderHistory';
import { useAppSelector } from '../core/store';
import { EditDeliveryModal } from './EditDeliveryModal';
import { deleteOrderHistory } from './reportActions';

/**
 * A function instead of a constant, so that the titles are translated at each call. The flex
 * values add up to 100 and can be read as per cent. The order must match the cells built in Line.
 */
const columnsOf = () => [
  { title: t('label.name'), flex: 22 },
  { title: t('label.date'), flex: 21 },
  { title: t('label.product'), flex: 20 },
  { title: t('label.qty'), flex: 14, isFigure: true },
  { title: t('label.price'), flex: 14, isFigure: true, isBold: true },
  { title: '#', flex: 9 },
];

type Props = Pick<ComponentProps<typeof List>, 'panel' | 'isPanelFixed' | 'empty'> & {
  list: LoadedList;
};

/** A table of the delivered lines in the store. The user can correct or delete each of them. */
export function DeliveredLines({ list, panel, isPanelFixed, empty }: Props) {
  useText(); // Updates the columns when the language changes.
  const { orderHistory: lines } = useAppSelector((state) => state.orderHistory);
  const edited = useOpening<OrderHistoryRow>();
  // The headings also show during loading, so that the placeholder rows have them above. With no
  // lines and no loading they are left out, and the empty view stands alone.
  return (
    <>
      <List
        head={lines.length > 0 || list.status === 'loading' ? <TableHead columns={columnsOf()} /> : undefined}
        list={list}
        data={lines}
        keyExtractor={({ id }) => String(id)}
        renderItem={(line, index) => <Line line={line} index={index} onEdit={edited.open} />}
        waiting={<TableListLoader iRow={6} />}
        empty={empty}
        end={<EndOfList />}
        panel={panel}
        isPanelFixed={isPanelFixed}
      />
      {edited.render((window, line) => (
        <EditDeliveryModal {...window} line={line} />
      ))}
    </>
  );
}

/**
 * The row and the delete question both use this text, so the user sees the same day and time of
 * day in each.
 */
const dayOf = ({ order_date, isMorning }: OrderHistoryRow) => `${dateDMFormat(order_date)} (${t(isMorning ? 'time.m' : 'time.e')})`;

type LineProps = { line: OrderHistoryRow; index: number; onEdit: (line: OrderHistoryRow) => void };

/**
 * The memo skips a row while its line, index and onEdit are the same references, which saves work
 * in a long table.
 */
const Line = memo(({ line, index, onEdit }: LineProps) => {
  const { customer_name, order_date, product_name, quantity, unit, total_price } = line;
  // The label names the customer, product and date, so that a screen reader can tell the menus of
  // different rows apart.
  const menu = (
    <Menu
      label={`${t('btn.more')}: ${customer_name}, ${product_name}, ${dateDMFormat(order_date)}`}
      size={20}
      items={[
        { title: t('btn.edit'), onPress: () => onEdit(line) },
        { title: t('btn.delete'), danger: true, onPress: () => askToDeleteLine(line) },
      ]}
    />
  );
  // One cell for each column, in the order of columnsOf; the menu sits under "#".
  const cells = [customer_name, dayOf(line), product_name, `${quantity} ${textOf('sUnit', unit)}`, total_price, menu];
  return <TableRow columns={columnsOf()} cells={cells} index={index} />;
});

/**
 * The question repeats customer, product, day and amount, since several lines may differ in just
 * one of these.
 */
const askToDeleteLine = (line: OrderHistoryRow) =>
  askToDelete({
    whom: `${line.customer_name}, ${line.product_name}\n${dayOf(line)}, ${money(line.total_price)}`,
    message: t('message.confDeleteMsg'),
    // The toast appears after a confirmed deletion that the service accepted; a failure shows none
    // from here.
    onYes: async () => {
      if ((await deleteOrderHistory(line.id)).success) showToast(t('message.deleted'));
    },
  });
