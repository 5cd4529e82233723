/*
 * Draws the head and the rows of the payments table from one list of columns, which keeps their
 * widths equal. The cells of a row are matched to the columns by position, so a column that is
 * added, moved or removed needs the same change in the cells.
 */
import { memo } from 'react';
import { View } from 'react-native';
import { AppText } from '../../components/AppText';
import { TableHead, TableRow } from '../../components/list/Table';
import { Menu } from '../../components/window/Menu';
import { useText } from '../../core/i18n';
import { dateDMFormat } from '../../core/Lib/dates';
import type { Payment } from '../../core/slices/paymentHistory';
import { askToDeletePayment } from './askToDeletePayment';

/**
 * This is a hook because the titles are translated with useText. The flex values add up to 100, so
 * each can be read as a percentage of the width.
 */
function useColumns() {
  const t = useText();
  return [
    { title: t('label.receivePayDate'), flex: 17 },
    { title: t('label.selectedInvoiceDate'), flex: 15 },
    { title: t('customer.name'), flex: 19 },
    { title: 'Rs', flex: 19, isFigure: true, isBold: true },
    { title: t('label.remark'), flex: 18 },
    { title: '#', flex: 12 },
  ];
}

export const PaymentHead = () => <TableHead columns={useColumns()} />;

type Props = { payment: Payment; index: number; onEdit: (payment: Payment) => void };

/**
 * Thanks to memo, a row is drawn again only if its props or its texts change. For this, onEdit
 * takes the payment as an argument, so that one function can serve all rows.
 */
export const PaymentRow = memo(({ payment, index, onEdit }: Props) => {
  const t = useText();
  const { date, invoice_date, customer_name, amount, mode, remark } = payment;
  // The mode goes in brackets below the amount, with its first underscore replaced:
  // "payment_gateway" becomes "(payment gateway)".
  return (
    <TableRow
      columns={useColumns()}
      index={index}
      cells={[
        dateDMFormat(date),
        invoice_date ? dateDMFormat(invoice_date) : '',
        customer_name,
        <View key="amount" style={{ width: '100%' }}>
          <AppText align="right" numberOfLines={1} style={{ fontSize: 12, fontWeight: '700' }}>
            {amount}
          </AppText>
          {Boolean(mode) && (
            <AppText align="right" numberOfLines={2} tone="inkSoft" style={{ fontSize: 11, lineHeight: 15 }}>
              {`(${mode.replace('_', ' ')})`}
            </AppText>
          )}
        </View>,
        remark,
        <Menu
          key="menu"
          label={`${customer_name}: ${amount}`}
          items={[
            { title: t('btn.edit'), icon: { name: 'edit' }, onPress: () => onEdit(payment) },
            { title: t('btn.delete'), icon: { name: 'delete' }, danger: true, onPress: () => askToDeletePayment(payment) },
          ]}
        />,
      ]}
    />
  );
});
