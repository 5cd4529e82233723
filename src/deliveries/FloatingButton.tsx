/*
 * Builds the speed dial of a delivery round together with the report window it opens. The help
 * entry opens a link, the entries for bottles and a new customer go to other screens, and the
 * report opens over the current one through useOpening. The round is needed only for that report.
 */
import { type DialAction, SpeedDial } from '../components/window/SpeedDial';
import { useOpening } from '../components/window/useOpening';
import { useText } from '../core/i18n';
import { openLink } from '../core/Lib/links';
import { navigate } from '../core/navigation';
import type { DeliveryRound } from '../core/routes';
import { settings } from '../core/settings';
import { useAppSelector } from '../core/store';
import { ShowMoreModal } from './ShowMoreModal';

/** The menu of a round: help, empty bottles, a new customer, and the report. */
export function FloatingButton({ round }: { round: DeliveryRound }) {
  const t = useText();
  const hasBottles = useAppSelector((state) => state.customersAndOrder.hasEmptyReturnProduct);
  const report = useOpening();
  // An entry that doesn't apply is false and gets filtered out before SpeedDial receives the list.
  const actions: (DialAction | false)[] = [
    { title: t('fab.helpVideo'), icon: { name: 'ondemand-video' }, onPress: () => void openLink(settings.helpVideosPage) },
    hasBottles && {
      title: t('btn.receiveBottles'),
      icon: { family: 'MaterialCommunityIcons', name: 'bottle-wine-outline' },
      // Opens the screen without a customer, unlike the entry in ItemMenu, which passes a
      // customerId.
      onPress: () => navigate('receiveBottles'),
    },
    { title: t('fab.addCustomer'), icon: { name: 'person-add' }, onPress: () => navigate('v2CustomerProfileForm') },
    { title: t('btn.viewReport'), icon: { name: 'assessment' }, onPress: () => report.open() },
  ];
  return (
    <>
      <SpeedDial quiet isLeft label={t('btn.more')} name="more-horiz" actions={actions.filter((action) => action !== false)} />
      {report.render((window) => (
        <ShowMoreModal {...window} round={round} />
      ))}
    </>
  );
}
