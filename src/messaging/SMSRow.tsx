/*
 * Shows one entry of the SMS log as a card: the receiver with a status icon, at most two lines of
 * the text, and the time of creation. The row is memoized, so new props with the same `entry` and
 * `onOpen` don't render it again.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '../components/AppText';
import { CardLayout, listCard } from '../components/CardLayout';
import { Icon } from '../components/Icon';
import { space } from '../core/theme';
import type { SmsLogEntry } from './smsActions';
import { iconOf } from './smsStatus';

/**
 * `onOpen` gets the entry itself, so a list can pass one function to all rows. A new function on
 * each render would defeat the memo.
 */
type Props = { entry: SmsLogEntry; onOpen: (entry: SmsLogEntry) => void };

/** An SMS in the log. Pressing it shows the details. */
export const SMSRow = memo(({ entry, onOpen }: Props) => {
  // There may be no icon for an entry; the name then stands alone.
  const icon = iconOf(entry);
  return (
    <CardLayout label={entry.receiver_name} onPress={() => onOpen(entry)} cardStyle={listCard} cardItemStyle={styles.card}>
      <View style={styles.line}>
        <AppText kind="strong" numberOfLines={1} style={styles.name}>
          {entry.receiver_name}
        </AppText>
        {icon && <Icon {...icon} size={22} />}
      </View>
      <AppText numberOfLines={2}>{entry.formatted_message}</AppText>
      <AppText kind="note" tone="inkSoft" align="right">
        {entry.created_at}
      </AppText>
    </CardLayout>
  );
});

const styles = StyleSheet.create({
  card: { gap: space.xs },
  line: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  name: { flex: 1 },
});
