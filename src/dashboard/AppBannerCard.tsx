/*
 * Shows a banner's picture as a card and opens its target on a tap: a link, the picture itself, or
 * a screen of the app.
 */
import { Image, StyleSheet } from 'react-native';
import { CardLayout } from '../components/CardLayout';
import { openLink } from '../core/Lib/links';
import { isEmpty } from '../core/Lib/values';
import { navigate } from '../core/navigation';
import { needsParams, type RouteName } from '../core/routes';
import { radius, space } from '../core/theme';
import type { AppBanner } from './dashboardActions';

export const AppBannerCard = ({ banner }: { banner: AppBanner }) => (
  <CardLayout label="Banner" onPress={() => open(banner)} cardStyle={styles.card} cardItemStyle={styles.content}>
    <Image source={{ uri: banner.banner_url }} resizeMode="cover" style={styles.picture} />
  </CardLayout>
);

/**
 * The first match wins, so a link takes precedence over `navigate_to`. Screens listed in
 * `needsParams` are skipped, because the banner gives only a name and no parameters for them.
 */
function open({ external_url = '', navigate_to = '', banner_url }: AppBanner) {
  if (!isEmpty(external_url)) void openLink(external_url);
  else if (navigate_to === 'showImage') navigate('showImage', { url: banner_url });
  // The service may name a screen that this version does not have: then nothing opens.
  else if (!isEmpty(navigate_to) && !(navigate_to in needsParams)) navigate(navigate_to as RouteName);
}

/**
 * The picture's corner radius is the card's less the padding between them, so that both curves run
 * parallel.
 */
const styles = StyleSheet.create({
  card: { marginVertical: 'auto', marginLeft: space.s, marginRight: 0 },
  content: { padding: space.xs, paddingVertical: space.xs, paddingHorizontal: space.xs },
  picture: { height: 90, borderRadius: radius.card - space.xs },
});
