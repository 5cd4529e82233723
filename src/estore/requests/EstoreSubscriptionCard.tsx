/*
 * Shows a subscription request as a pressable card with the customer, the status and the period.
 * One lookup by status gives the look for both the card and the status text, so their styling
 * can't drift apart.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { useText } from '../../core/i18n';
import { dateHFormat } from '../../core/Lib/dates';
import { capital } from '../../core/Lib/values';
import type { SubscriptionRequest } from '../../core/slices/estore/estoreRecentSubscription';
import { space } from '../../core/theme';
import { subsStatusObj } from '../estoreStatus';
import { StatusCard } from '../StatusCard';

/**
 * `memo` compares both props by reference. A card is skipped on a new render of the list only if
 * its request is the same object and `onPress` the same function; an inline arrow passed as
 * `onPress` would defeat this.
 */
type Props = { request: SubscriptionRequest; onPress: (request: SubscriptionRequest) => void };

/** A subscription request in a list. */
export const EstoreSubscriptionCard = memo(({ request, onPress }: Props) => {
  const t = useText();
  // `end_date` may be empty for a subscription without an end, and a text then takes the place of
  // the date. The product's name appears only in the card's label, not in its visible rows.
  const { customer_name, product_name, status, start_date, end_date } = request;
  const look = subsStatusObj(status);
  return (
    <StatusCard look={look} label={`${customer_name}, ${product_name}, ${status}`} onPress={() => onPress(request)}>
      <View style={styles.between}>
        <AppText kind="strong" numberOfLines={1} style={styles.name}>
          {customer_name}
        </AppText>
        <AppText style={[styles.status, look.textStyle]}>{capital(status)}</AppText>
      </View>
      <View style={[styles.between, styles.dates]}>
        <AppText kind="note" tone="inkSoft">{`${t('estore.label.startDate')}: ${dateHFormat(start_date)}`}</AppText>
        <AppText kind="note" tone="inkSoft">
          {`${t('estore.label.endDate')}:${end_date ? dateHFormat(end_date) : t('estore.label.noEndDate')}`}
        </AppText>
      </View>
    </StatusCard>
  );
});

const styles = StyleSheet.create({
  between: { flexDirection: 'row', justifyContent: 'space-between', columnGap: space.s },
  name: { flex: 1, textTransform: 'capitalize' },
  status: { fontWeight: '700' },
  dates: { flexWrap: 'wrap' },
});
