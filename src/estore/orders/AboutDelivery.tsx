/*
 * Lists the facts of an order that need no action, one labelled line each. Both dates are
 * formatted first, the delivery date by dateHFormat and the creation time by dateTimeFormat, while
 * the payment mode and notes appear as the server sent them.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { CardLayout, listCard } from '../../components/CardLayout';
import { dateHFormat, dateTimeFormat } from '../../core/Lib/dates';
import { space } from '../../core/theme';
import type { WholeOrder } from './order';

/** The dates, payment mode and notes of an order. The labels and the payment mode are not translated. */
export const AboutDelivery = ({ order }: { order: WholeOrder }) => (
  <CardLayout cardStyle={listCard} cardItemStyle={styles.card}>
    <Line label="Delivery Date:" value={dateHFormat(order.delivery_date)} />
    <Line label="Order Created On:" value={dateTimeFormat(order.created_at)} />
    <Line label="Payment Mode:" value={order.payment_mode} />
    <Line label="Customer Notes:" value={order.delivery_instruction} />
  </CardLayout>
);

/**
 * The label has a fixed width so that the values line up below each other, and a long note wraps
 * within its own column.
 */
const Line = ({ label, value }: { label: string; value: string }) => (
  <View style={styles.line}>
    <AppText style={styles.label}>{label}</AppText>
    <AppText style={styles.value}>{value}</AppText>
  </View>
);

const styles = StyleSheet.create({
  card: { paddingVertical: space.s },
  line: { flexDirection: 'row', gap: space.s, paddingVertical: 2 },
  label: { width: 135, fontWeight: '700' },
  value: { flex: 1 },
});
