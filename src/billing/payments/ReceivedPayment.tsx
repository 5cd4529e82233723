/*
 * Shows one payment as a card, with the customer, the time and the amount, and with buttons for
 * what the user may do to it. The card keeps no state: a press on the texts and the edit button
 * report to the parent, while the delete button goes straight to askToDeletePayment, which asks
 * first and then deletes.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { CardLayout, listCard } from '../../components/CardLayout';
import { IconButton } from '../../components/IconButton';
import { Press } from '../../components/Press';
import { useText } from '../../core/i18n';
import { dateTimeFormat } from '../../core/Lib/dates';
import { money } from '../../core/Lib/numbers';
import type { Payment } from '../../core/slices/paymentHistory';
import { color, size, space } from '../../core/theme';
import { AmountBadge } from '../AmountBadge';
import { askToDeletePayment } from './askToDeletePayment';

/**
 * The details are loaded by id, so onPress needs no more than that. The edit form gets the whole
 * payment.
 */
type Props = { payment: Payment; onPress: (id: number) => void; onEdit: (payment: Payment) => void };

/**
 * The memo helps only as long as the parent passes the same onPress and onEdit on each render.
 */
export const ReceivedPayment = memo(({ payment, onPress, onEdit }: Props) => {
  const t = useText();
  const { id, customer_name, received_by, date, amount, can_edit, can_delete } = payment;
  // The pressable area covers the texts alone. The icon buttons are its siblings, not its
  // children, so pressing one of them does not open the details too. The flag can_delete controls
  // the delete button and also the line that tells who received the payment.
  return (
    <CardLayout edge={color.brand} cardStyle={listCard} cardItemStyle={styles.card}>
      <Press accessibilityLabel={`${customer_name}, ${money(amount)}`} onPress={() => onPress(id)} style={styles.texts}>
        <AppText kind="strong" numberOfLines={1}>
          {customer_name}
        </AppText>
        {can_delete && (
          <AppText kind="note" tone="inkSoft" numberOfLines={1}>
            {`${t('message.receivedBy')} ${received_by}`}
          </AppText>
        )}
        <AppText kind="note" tone="inkSoft">
          {dateTimeFormat(date)}
        </AppText>
      </Press>
      <View style={styles.end}>
        <View style={styles.icons}>
          {can_edit && (
            <IconButton name="edit" label={`${customer_name}: ${t('btn.edit')}`} color={color.brandDark} onPress={() => onEdit(payment)} />
          )}
          {can_delete && (
            <IconButton
              name="delete"
              label={`${customer_name}: ${t('btn.delete')}`}
              color={color.danger}
              onPress={() => askToDeletePayment(payment)}
            />
          )}
        </View>
        <AmountBadge amount={amount} />
      </View>
    </CardLayout>
  );
});

/**
 * The texts take the width that the icons and the amount leave, and a long name is cut to one
 * line.
 */
const styles = StyleSheet.create({
  card: { flexDirection: 'row', paddingVertical: space.xs },
  texts: { flex: 1, minHeight: size.main, justifyContent: 'center' },
  end: { alignItems: 'flex-end', justifyContent: 'center', paddingBottom: space.xs },
  icons: { flexDirection: 'row' },
});
