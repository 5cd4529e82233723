/*
 * Turns a topic into a card with the video's still picture, its title and a play icon; a press
 * opens the video's page. The addresses are built from the settings, and a topic without a video
 * id there draws nothing.
 */
import { ImageBackground, StyleSheet, View } from 'react-native';
import { useText } from '../core/i18n';
import { openLink } from '../core/Lib/links';
import { settings } from '../core/settings';
import { color, radius, space } from '../core/theme';
import { AppText } from './AppText';
import { Icon } from './Icon';
import { Press } from './Press';

/**
 * The keys are also the allowed values of `topic` and index `settings.helpVideoIds`, so a new
 * topic needs an entry in both.
 */
const titles = { bottleMgmt: 'label.emptyBottleManagement', onlinePayment: 'label.howToMakeOnlinePayment' } as const;

/** Shown below an empty list. Opens a video that explains how to fill it. */
export function PlayYoutube({ topic }: { topic: keyof typeof titles }) {
  const t = useText();
  const id = settings.helpVideoIds[topic];
  const title = t(titles[topic]);
  // An empty id counts as none too. This return must stay below the hook, which has to run on
  // every render.
  if (!id) return null;
  return (
    <Press accessibilityLabel={title} onPress={() => void openLink(`${settings.videoPage}?v=${id}`)} style={styles.card}>
      <ImageBackground source={{ uri: `${settings.videoPictures}/vi/${id}/0.jpg` }} style={styles.picture}>
        <AppText tone="white" align="center" style={styles.title}>
          {title}
        </AppText>
        <View style={styles.middle}>
          <Icon family="FontAwesome" name="youtube-play" size={50} color="#FF0000" />
        </View>
      </ImageBackground>
    </Press>
  );
}

const styles = StyleSheet.create({
  card: { padding: space.s, borderWidth: 1, borderColor: color.line, borderRadius: radius.control },
  picture: { height: 140 },
  title: { paddingVertical: space.xs, backgroundColor: 'rgba(0,0,0,0.8)' },
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
