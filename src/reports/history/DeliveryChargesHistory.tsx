/*
 * Lists delivery charges in a table with their total, for a range of dates and one or all
 * customers. The fields edit a filter, while loading follows the wanted criteria, and a search is
 * what connects the two. The loaded rows are read from the store, not from the list object, which
 * supplies only the loading state. Adding a charge ends in a new search; deleting one asks first
 * and reports success.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { Button } from '../../components/Button';
import { CardLayout } from '../../components/CardLayout';
import { monthOf } from '../../components/form/quickDates';
import { IconButton } from '../../components/IconButton';
import { List } from '../../components/list/List';
import { NoData } from '../../components/list/NoData';
import { TableListLoader } from '../../components/list/Placeholders';
import { TableHead, TableRow } from '../../components/list/Table';
import { isKnown, useList } from '../../components/list/useList';
import { FootStrip, Page } from '../../components/Page';
import { Shelf } from '../../components/Shelf';
import { useOpening } from '../../components/window/useOpening';
import { useText } from '../../core/i18n';
import { dateHFormat } from '../../core/Lib/dates';
import { money, sumOf } from '../../core/Lib/numbers';
import { askToDelete, showToast } from '../../core/messages';
import { useAppSelector } from '../../core/store';
import { color, space } from '../../core/theme';
import { CustomerSelect } from '../../customers/CustomerSelect';
import { AddDeliveryCharge } from '../../customers/charges/AddDeliveryCharge';
import { deleteDeliveryCharge } from '../../customers/charges/deliveryChargeActions';
import { useActiveCustomers } from '../../customers/useActiveCustomers';
import { getDeliveryChargeHistory } from '../reportActions';
import type { HistoryFilter } from './history';
import { SearchDates } from './SearchDates';
import { useSearch } from './useSearch';

/** The delivery charges of all customers. The user can add charges and delete them. */
export default function DeliveryChargesHistory() {
  const t = useText();
  // The table and the total both use these rows, so they agree with each other.
  const charges = useAppSelector((state) => state.deliveryChargeHistory.deliveryChargeHistory);
  const customers = useActiveCustomers();
  // The date fields show the filter and change it without a search until the user asks for one.
  // Choosing a customer searches at once with the new id passed along, as the filter of the
  // current render still holds the old one. It starts with the dates from monthOf and a null
  // customer, which matches the "all customers" entry.
  const { filter, wanted, change, search } = useSearch<HistoryFilter>(() => ({ ...monthOf(), customerId: null }));
  const form = useOpening();
  // The page number is ignored, because the request takes only the criteria. A change of wanted is
  // what makes the list load other charges.
  const list = useList((_, isBGCall) => getDeliveryChargeHistory(wanted, isBGCall), { wanted });

  // The question names the customer, the day and the amount, since one customer can have several
  // charges in the table.
  const remove = ({ id, customer_name, order_date, amount }: (typeof charges)[number]) =>
    askToDelete({
      whom: `${customer_name}\n${dateHFormat(order_date)}, ${money(amount)}`,
      message: t('message.confDeleteMsg'),
      // The toast waits for the service's answer and is skipped on failure. Nothing here reloads
      // the list, so the row stays until the store's charges no longer contain it.
      onYes: async () => {
        if ((await deleteDeliveryCharge({ id })).success) showToast(t('message.deleted'));
      },
    });
  // The cells of each row follow this order, so a new column needs a cell at the same place. The
  // flex values add up to 100 and can be read as percentages: 30, 30, 20 and 20 for the delete
  // button.
  const columns = [
    { title: t('label.date'), flex: 30 },
    { title: t('customer.name'), flex: 30 },
    { title: t('label.deliveryCharge'), flex: 20, isFigure: true, isBold: true },
    { title: '#', flex: 20 },
  ];
  // Is 0 while there are no rows, which could pass for a real total. The foot therefore shows "…"
  // until the list is known.
  const total = sumOf(charges, ({ amount }) => amount);
  return (
    <Page
      foot={
        <FootStrip style={styles.foot}>
          <AppText
            kind="title"
            align="center"
            style={styles.total}
          >{`${t('payment.total')} : ${isKnown(list) ? money(total) : '…'}`}</AppText>
        </FootStrip>
      }
    >
      <Shelf>
        <CardLayout cardStyle={styles.panel} cardItemStyle={styles.fields}>
          <SearchDates value={filter} onChange={change} onSearch={() => search()} />
          <View style={styles.row}>
            <CustomerSelect
              data={[{ id: null, name: t('placeholder.allCustomers') }, ...customers]}
              value={filter.customerId}
              onChange={(customerId) => search({ customerId })}
              boxStyle={styles.customer}
            />
            <Button
              small
              look="outline"
              title={t('btn.addMoreCharge')}
              icon={{ name: 'add-circle-outline' }}
              onPress={() => form.open()}
              style={styles.add}
            />
          </View>
        </CardLayout>
      </Shelf>
      <List
        head={<TableHead columns={columns} />}
        list={list}
        data={charges}
        keyExtractor={({ id }) => String(id)}
        renderItem={(charge, index) => (
          <TableRow
            index={index}
            columns={columns}
            cells={[
              dateHFormat(charge.order_date),
              charge.customer_name,
              money(charge.amount),
              <IconButton
                key="delete"
                name="delete"
                label={`${t('btn.delete')}: ${charge.customer_name}, ${dateHFormat(charge.order_date)}`}
                color={color.danger}
                onPress={() => remove(charge)}
              />,
            ]}
          />
        )}
        waiting={<TableListLoader />}
        empty={<NoData image="deliveryChargesReportIcon" text={t('label.noRecord')} />}
      />
      {form.render(({ visible, onClose }) => (
        <AddDeliveryCharge
          visible={visible}
          customerDropDownShow
          customerId={filter.customerId ?? undefined}
          onClose={(isChanged) => {
            // Closes the form in either case, but searches only after a change, so that cancelling
            // costs no request. The form starts with the filter's customer; null for all customers
            // becomes undefined there.
            onClose();
            if (isChanged) search();
          }}
        />
      ))}
    </Page>
  );
}

/**
 * The customer field and the button share the row's width equally, and both sit on its lower edge.
 */
const styles = StyleSheet.create({
  foot: { backgroundColor: color.line },
  total: { padding: space.s },
  panel: { marginTop: 0 },
  fields: { paddingTop: 0 },
  row: { flexDirection: 'row', alignItems: 'flex-end', gap: space.xs },
  customer: { flex: 1 },
  add: { flex: 1, minHeight: 50, marginTop: space.s },
});
