/*
 * Draws one entry of an order's status history: the date and time, an icon with a connecting line,
 * and the status with who changed it and why. `Step` holds the icon column for both the real row
 * and the loading placeholder, and both use the same row and column styles, so the layout keeps
 * its shape when the data arrives.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { Icon } from '../../components/Icon';
import { Bone, Skeleton } from '../../components/list/Placeholders';
import { Press } from '../../components/Press';
import { textOf, useText } from '../../core/i18n';
import { dateHFormat, getTime } from '../../core/Lib/dates';
import { isEmpty } from '../../core/Lib/values';
import { showSnackbarMessage } from '../../core/messages';
import { color, space } from '../../core/theme';
import type { StatusChange } from './order';

/**
 * The icon colors by status. A status that isn't listed here falls back to `color.estore` in the
 * row.
 */
const tints: Record<string, string> = {
  pending: color.brand,
  order_placed: color.brand,
  confirmed: color.brand,
  delivered: color.brand,
  declined: color.rejected,
  cancelled: color.rejected,
};

/** A status change of an order. A line connects it with the next one. */
export function StatusRow({ change, isLast }: { change: StatusChange; isLast: boolean }) {
  useText();
  // `active` picks a filled check or an empty circle, whatever the status is. An empty user or
  // message leaves out its line. A message is cut after four lines, so pressing it shows the whole
  // text in a snackbar.
  const { status, created_at, active, changed_by_user, message } = change;
  return (
    <View style={styles.row}>
      <View style={styles.time}>
        <AppText>{dateHFormat(created_at)}</AppText>
        <AppText kind="note" tone="inkSoft">
          {getTime(created_at)}
        </AppText>
      </View>
      <Step isLast={isLast}>
        <Icon
          family="MaterialCommunityIcons"
          name={active ? 'check-circle' : 'checkbox-blank-circle-outline'}
          color={tints[status] ?? color.estore}
        />
      </Step>
      <View style={styles.texts}>
        <AppText kind="strong" style={styles.capital}>
          {textOf('estore.countCard', status, status)}
        </AppText>
        {!isEmpty(changed_by_user) && <AppText kind="note" tone="inkSoft" numberOfLines={4}>{`(${changed_by_user})`}</AppText>}
        {!isEmpty(message) && (
          <Press accessibilityLabel={message} onPress={() => showSnackbarMessage({ message, isInfinite: true })} style={styles.message}>
            <AppText kind="note" tone="inkSoft" numberOfLines={4}>
              {message}
            </AppText>
          </Press>
        )}
      </View>
    </View>
  );
}

/**
 * Stacks the icon over the line. The last entry gets no line, as nothing follows it.
 */
const Step = ({ isLast, children }: { isLast: boolean; children: ReactNode }) => (
  <View style={styles.step}>
    {children}
    {!isLast && <View style={styles.line} />}
  </View>
);

/** The placeholder while the status changes load. */
export const EstoreOrderStatusContentLoader = () => (
  <Skeleton rows={4}>
    <View style={styles.row}>
      <View style={[styles.time, styles.bones]}>
        <Bone width="90%" height={14} />
        <Bone width="60%" height={10} />
      </View>
      <Step isLast={false}>
        <Bone width={24} height={24} round />
      </Step>
      <View style={[styles.texts, styles.bones]}>
        <Bone width="60%" height={14} />
        <Bone width="80%" height={10} />
      </View>
    </View>
  </Skeleton>
);

/**
 * Beside the icon column, `time` and `texts` share the remaining width 1 to 2, so 270 would split
 * into 90 and 180. The row stretches its columns to equal height, and the growing `line` fills
 * what the icon leaves. The bottom padding belongs to `texts` and not to the row, so the line runs
 * through that gap to the next icon.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: space.s },
  time: { flex: 1 },
  step: { alignItems: 'center' },
  line: { flexGrow: 1, width: 1, minHeight: 80, backgroundColor: color.line },
  texts: { flex: 2, paddingBottom: space.l },
  message: { minHeight: 44, justifyContent: 'center' },
  capital: { textTransform: 'capitalize' },
  bones: { gap: space.s },
});
