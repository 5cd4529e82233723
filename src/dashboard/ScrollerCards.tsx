/*
 * Fills one carousel from two sources: banners, which load by themselves, and the names of three
 * reports. The report cards share one request, one status and one result, so a press on any of
 * them loads the figures for all three.
 */
import { useState } from 'react';
import { useWindowDimensions, View } from 'react-native';
import { Carousel } from '../components/Carousel';
import { CardLoader } from '../components/list/Placeholders';
import { useList } from '../components/list/useList';
import { Shelf } from '../components/Shelf';
import { useToday } from '../components/useToday';
import { openLink } from '../core/Lib/links';
import { showSnackbarMessage } from '../core/messages';
import { settings } from '../core/settings';
import { AppBannerCard } from './AppBannerCard';
import { type AppBanner, type Figures, getBusinessAppBanners, getDashboardTopDataReport } from './dashboardActions';
import { ReportCard } from './ReportCard';

const reports = ['sells', 'purchases', 'earnings'] as const;

/** A carousel with the service's banners and the dairy's figures. The figures load only when the user presses a card. */
export function ScrollerCards() {
  const { width, fontScale } = useWindowDimensions();
  // Small letters do not shrink the cards. On a screen 360 wide with a font scale of 1.3, the
  // width is 198 * 1.3 = 257.4, and the height stops at 1.25 * 150 = 187.5.
  const grown = Math.max(fontScale, 1);
  const itemWidth = Math.min(grown, 1.5) * Math.min(width * 0.55, 260);
  // Grows less than the width, to leave room for the tiles below.
  const height = Math.min(grown, 1.25) * 150;
  const { rows: banners } = useList(getBusinessAppBanners, { staleAfter: 'losses' });
  const [status, setStatus] = useState<'idle' | 'loading' | 'failed'>('idle');
  const today = useToday();
  const [loaded, setLoaded] = useState<{ day: Date; figures: Figures }>();
  // Compares the Date objects themselves, so it relies on `today` staying the same object until
  // the day changes. Figures of an earlier day are then dropped, and the cards invite a refresh
  // again.
  const figures = loaded?.day === today ? loaded.figures : {};

  async function load() {
    setStatus('loading');
    showSnackbarMessage({
      message: 'For more detail report, visit our website',
      btnText: 'Open',
      onPressCallback: () => void openLink(settings.website),
    });
    const result = await getDashboardTopDataReport();
    // A failure also discards the figures loaded before. `today` is the day of the press, so an
    // answer that arrives after a change of day is not shown.
    setLoaded(result.success ? { day: today, figures: result.data } : undefined);
    setStatus(result.success ? 'idle' : 'failed');
    if (!result.success) showSnackbarMessage({ message: 'Unable to fetch earning report, please try again later' });
  }

  const renderItem = (item: AppBanner | (typeof reports)[number]) => {
    // Objects are banners and strings are reports. A banner of another type still takes up its
    // place, but empty.
    if (typeof item === 'object') return item.type === 'banner' ? <AppBannerCard banner={item} /> : <View />;
    // Replaces all three report cards, which also removes the press that would start a second
    // request.
    if (status === 'loading') return <CardLoader iRow={1} />;
    return <ReportCard name={item} figures={figures} failed={status === 'failed'} onPress={load} />;
  };
  return (
    <View>
      <Shelf behind={height / 2} />
      <Carousel data={[...banners, ...reports]} itemWidth={itemWidth} height={height} interval={3000} renderItem={renderItem} />
    </View>
  );
}
