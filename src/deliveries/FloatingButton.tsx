import { useState } from 'react';
import { type DialAction, SpeedDial } from '../components/SpeedDial';
import { useText } from '../core/i18n';
import { openLink } from '../core/Lib/links';
import { navigate } from '../core/navigation';
import type { DeliveryRound } from '../core/routes';
import { settings } from '../core/settings';
import { useAppSelector } from '../core/store';
import { ShowMoreModal } from './ShowMoreModal';

/** What else a round needs: help, empty bottles, a new customer, and how far it has come. */
export function FloatingButton({ round }: { round: DeliveryRound }) {
  const t = useText();
  const hasBottles = useAppSelector((state) => state.customersAndOrder.hasEmptyReturnProduct);
  const [report, setReport] = useState({ nr: 0, isShown: false });
  const actions: (DialAction | false)[] = [
    { title: t('fab.helpVideo'), icon: { name: 'ondemand-video' }, onPress: () => void openLink(settings.helpVideosPage) },
    hasBottles && {
      title: t('btn.receiveBottles'),
      icon: { family: 'MaterialCommunityIcons', name: 'bottle-wine-outline' },
      onPress: () => navigate('receiveBottles'),
    },
    { title: t('fab.addCustomer'), icon: { name: 'person-add' }, onPress: () => navigate('v2CustomerProfileForm') },
    { title: t('btn.viewReport'), icon: { name: 'assessment' }, onPress: () => setReport({ nr: report.nr + 1, isShown: true }) },
  ];
  return (
    <>
      <SpeedDial quiet name="more-horiz" label={t('btn.more')} actions={actions.filter((action) => action !== false)} />
      {report.nr > 0 && (
        <ShowMoreModal key={report.nr} round={round} visible={report.isShown} onClose={() => setReport({ ...report, isShown: false })} />
      )}
    </>
  );
}
