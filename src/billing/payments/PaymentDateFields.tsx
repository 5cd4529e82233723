import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { DateField } from '../../components/form/DateField';
import { PickField } from '../../components/form/Field';
import { useText } from '../../core/i18n';
import { dateHFormat, getLastMonName } from '../../core/Lib/dates';
import { showToast } from '../../core/messages';
import { Permission } from '../../core/Permission';
import { space } from '../../core/theme';
import type { usePaymentDates } from './usePaymentDates';

type Props = ReturnType<typeof usePaymentDates> & {
  /** The field for the payment mode. It is next to the date, or below if there are two dates. */
  children: ReactNode;
};

/** The date of a payment and, in accounts without invoices, also a date in the month that it is for. */
export function PaymentDateFields({ date, payReceiveDate, mayChange, onReceiveDate, onTillDate, children }: Props) {
  const t = useText();
  const isV2 = Permission.isV2User();
  const receiveDate = { label: t('label.receivePayDate'), required: true, boxStyle: styles.half };
  return (
    <>
      <View style={styles.pair}>
        {mayChange ? (
          <DateField {...receiveDate} value={payReceiveDate} onChange={onReceiveDate} />
        ) : (
          <PickField {...receiveDate} text={dateHFormat(payReceiveDate)} icon="lock" onPress={() => showToast(t('message.canNotChange'))} />
        )}
        {isV2 ? (
          children
        ) : (
          <DateField label={t('label.paymentTillDate')} required value={date} onChange={onTillDate} boxStyle={styles.half} />
        )}
      </View>
      {!isV2 && (
        <>
          <AppText kind="note" tone="rejected" style={styles.note}>
            {t('label.invoiceDateNote', { month: getLastMonName() })}
          </AppText>
          {children}
        </>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  pair: { flexDirection: 'row', gap: space.s },
  half: { flex: 1 },
  note: { marginTop: space.xs, fontWeight: '700' },
});
