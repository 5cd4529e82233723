/*
 * Draws one schedule as a card with a menu, and asks before a deletion or the cancelling of a
 * pause. The menu calls the parent directly for editing, pausing and resuming. For the other two
 * it sets `asked`, which shows a dialog, and only the dialog's confirmation calls the parent.
 * Which steps the menu offers depends on whether the schedule has a pause.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { AppText } from '../components/AppText';
import { CardLayout, listCard } from '../components/CardLayout';
import { Icon } from '../components/Icon';
import { Photo } from '../components/Picture';
import { ConfirmDialog } from '../components/window/ConfirmDialog';
import { Menu } from '../components/window/Menu';
import { textOf, useText } from '../core/i18n';
import { dateHFormat, dateWithoutTime } from '../core/Lib/dates';
import { color, radius, ruledRow, size, space } from '../core/theme';
import { type Pause, repeatOf, type Schedule, weekDaysOf } from './schedule';

type Props = {
  schedule: Schedule;
  onEdit: () => void;
  /** Opens the form to pause the schedule, or to resume it. */
  onPause: () => void;
  /**
   * Returns a promise, like `onDelete`, because the card closes its dialog when the promise
   * settles.
   */
  onCancelPause: () => Promise<void>;
  onDelete: () => Promise<void>;
};

/** A schedule: its repeat and quantity in the first line, then the product, shift and dates. Red means that it has ended or is paused. */
export function ScheduleDeliveryCard({ schedule, onEdit, onPause, onCancelPause, onDelete }: Props) {
  const t = useText();
  // One value for both dialogs, so they can't be open together. Undefined means that neither is.
  const [asked, ask] = useState<'delete' | 'cancelPause'>();
  const close = () => ask(undefined);
  const {
    product_name,
    product_pic_url,
    unit,
    quantity,
    shift,
    start_date,
    end_date,
    is_ended,
    pause_product_subscription: pause,
  } = schedule;
  // Names the schedule in both dialogs. The shift is included because the same product can be on
  // schedules for different shifts.
  const about = { id: schedule.id, name: `${product_name}, ${textOf('label', shift)}` };
  // True if the pause starts today or earlier. The start is taken without its time: for a pause
  // from 10 May, this is already true at 9:00 on that day. It is falsy without a pause, and it
  // decides whether the dialog warns that deliveries resume from today.
  const hasBegun = pause && dateWithoutTime(pause.start_date) < new Date();

  const edit = { title: t('btn.edit'), icon: { name: 'edit' }, onPress: onEdit };
  // Only opens the dialog. The deletion itself runs from the dialog's `onConfirm`.
  const remove = { title: t('btn.delete'), icon: { name: 'close' }, danger: true, onPress: () => ask('delete') };
  // A paused schedule offers two ways out: cancelling the pause, which is confirmed here, or
  // resuming, which opens the parent's form. One that isn't paused offers only the pause.
  // `onPause` serves both forms, so the parent has to tell the cases apart by the schedule.
  const steps = pause
    ? [
        { title: t('btn.CancelPauseSubscription'), icon: { name: 'close' }, onPress: () => ask('cancelPause') },
        { title: t('btn.ResumeSubscription'), icon: { name: 'play-arrow' }, onPress: onPause },
      ]
    : [{ title: t('btn.PauseSubscription'), icon: { name: 'pause' }, onPress: onPause }];

  // The edge turns red only for a schedule that has ended; a pause shows in the red note instead.
  // An absent end date reads as the word for no. Both dialogs close through `finally`, so they
  // also close if the action fails, and they hand the promise on to the dialog. The weekday is the
  // key of its badge, so `weekDaysOf` must not give the same day twice.
  return (
    <CardLayout edge={is_ended ? color.danger : color.brandDark} cardStyle={listCard} cardItemStyle={styles.card}>
      <View style={styles.head}>
        <AppText kind="strong">{textOf('schedule', repeatOf(schedule))}</AppText>
        <ScrollView horizontal showsHorizontalScrollIndicator={false} style={styles.fill} contentContainerStyle={styles.days}>
          {weekDaysOf(schedule).map((day) => (
            <View key={day} style={styles.day}>
              <AppText kind="note" tone="brandDark" style={styles.bold}>
                {textOf('schedule', `day-${day}`)}
              </AppText>
            </View>
          ))}
        </ScrollView>
        <AppText kind="amount">
          {quantity} {textOf('sUnit', unit)}
        </AppText>
        <Menu label={`${product_name}: ${t('btn.more')}`} items={[edit, ...steps, remove]} style={styles.menu} />
      </View>
      <View style={styles.product}>
        <Photo uri={product_pic_url} icon={{ name: 'photo', color: color.inkNote }} />
        <View style={styles.fill}>
          <View style={styles.between}>
            <AppText numberOfLines={1} style={[styles.fill, styles.name]}>
              {product_name}
            </AppText>
            <Icon name={shift === 'evening' ? 'nights-stay' : 'wb-sunny'} size={16} color={color.inkSoft} />
            <AppText kind="note" tone="inkSoft">
              {textOf('label', shift)}
            </AppText>
          </View>
          <View style={styles.dates}>
            <AppText kind="note" tone="inkSoft">
              {t('label.startDate')}: {dateHFormat(start_date)}
            </AppText>
            <AppText kind="note" tone={is_ended ? 'danger' : 'inkSoft'} style={is_ended && styles.bold}>
              {t('label.endDate')}: {end_date ? dateHFormat(end_date) : t('label.no')}
            </AppText>
          </View>
        </View>
      </View>
      {pause && <PauseNote pause={pause} />}

      <ConfirmDialog
        visible={asked === 'delete'}
        onClose={close}
        title={t('label.warning')}
        about={about}
        inputType="confirm"
        descriptions={[
          { title: t('message.warningDeleteMsg'), isDanger: false },
          { title: t('message.AssociatedRecordsPauseScheduled'), isDanger: true },
        ]}
        onConfirm={() => onDelete().finally(close)}
      />
      <ConfirmDialog
        visible={asked === 'cancelPause'}
        onClose={close}
        title={t('label.warning')}
        about={about}
        inputType="confirm"
        descriptions={[
          { title: 'Are you sure want to cancel the pause subscription?', isDanger: false },
          ...(hasBegun ? [{ title: 'Note: Subscription will be resumed from Today.', isDanger: true }] : []),
        ]}
        onConfirm={() => onCancelPause().finally(close)}
      />
    </CardLayout>
  );
}

/**
 * The red line below a paused schedule. Without a resume date it says 'No', as such a pause has no
 * set end. Being a constant below the card is fine, as the card reads it only when it renders,
 * after the module has loaded.
 */
const PauseNote = ({ pause: { start_date, resume_date } }: { pause: Pause }) => (
  <View style={styles.pause}>
    <Icon name="pause-circle-filled" size={20} color={color.danger} />
    <AppText kind="note" tone="danger" style={[styles.fill, styles.bold]}>
      Note: pause date: {dateHFormat(start_date)} and resume date: {resume_date ? dateHFormat(resume_date) : 'No'}
    </AppText>
  </View>
);

/**
 * `ruledRow` is spread after `minHeight`, so a `minHeight` in it would win over the one given
 * here.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  bold: { fontWeight: '700' },
  card: { paddingTop: 0, paddingBottom: space.s },
  head: { minHeight: size.touch, ...ruledRow },
  days: { gap: space.xs, alignItems: 'center' },
  day: { paddingHorizontal: 8, paddingVertical: 2, borderRadius: radius.round, backgroundColor: color.brandPale },
  menu: { marginHorizontal: -space.s },
  product: { flexDirection: 'row', alignItems: 'center', gap: space.s, paddingTop: space.s },
  between: { flexDirection: 'row', alignItems: 'center', gap: space.xs },
  name: { fontSize: 16 },
  dates: { flexDirection: 'row', flexWrap: 'wrap', columnGap: space.s, justifyContent: 'space-between' },
  pause: { flexDirection: 'row', gap: space.xs, marginTop: space.s, paddingTop: space.s, borderTopWidth: 1, borderColor: color.hair },
});
