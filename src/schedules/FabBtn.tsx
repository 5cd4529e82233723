/*
 * Shows a speed dial with three actions: go to the screen for a new booking, cancel bookings in a
 * range of dates, or open the help video. Only cancelling stays on this screen, in a window that
 * `useOpening` holds. That window does the cancelling through `cancelMultipleBooking` and reports
 * back through `onCancelled`, so that the parent can load its bookings again.
 */
import { SpeedDial } from '../components/window/SpeedDial';
import { useOpening } from '../components/window/useOpening';
import { useText } from '../core/i18n';
import { openLink } from '../core/Lib/links';
import { navigate } from '../core/navigation';
import { settings } from '../core/settings';
import { CancelRangeModal } from './CancelRangeModal';
import { cancelMultipleBooking } from './orderBookingActions';

/** The menu to add and cancel bookings, and for a help video. */
export function FabBtn({ onCancelled }: { onCancelled: () => void }) {
  const t = useText();
  // Holds the date that the cancel window starts with, from `open` to `render`.
  const cancelling = useOpening<Date>();
  return (
    <>
      <SpeedDial
        quiet
        label={t('btn.more')}
        name="more-horiz"
        actions={[
          {
            title: t('label.addBooking'),
            icon: { family: 'FontAwesome', name: 'calendar-plus-o' },
            onPress: () => navigate('addAdvanceBooking'),
          },
          {
            title: t('label.cancelBooking'),
            icon: { family: 'MaterialCommunityIcons', name: 'delete-outline' },
            // The date is made at the tap, not at render, so a screen left open overnight still
            // starts with the current day.
            onPress: () => cancelling.open(new Date()),
          },
          {
            title: t('fab.helpVideo'),
            icon: { family: 'FontAwesome', name: 'play-circle-o' },
            onPress: () => openLink(settings.bookingVideo),
          },
        ]}
      />
      {cancelling.render((window, date) => (
        <CancelRangeModal
          {...window}
          title={t('label.cancelBooking')}
          submitTitle={t('btn.cancelBooking')}
          date={date}
          cancel={cancelMultipleBooking}
          onCancelled={onCancelled}
        />
      ))}
    </>
  );
}
