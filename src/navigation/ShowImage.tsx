/*
 * Fills the screen with the picture at the route's `url` and lets `useZoom` enlarge it. The zoom
 * handlers sit on the View around the picture, while the zoom style goes to the picture itself, so
 * the surface that takes the touches is not transformed. The close button comes last and so lies
 * above the picture and the spinner.
 */
import { useState } from 'react';
import { Animated, StyleSheet, View, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { IconButton } from '../components/IconButton';
import { Spinner } from '../components/Spinner';
import { useZoom } from '../components/useZoom';
import { useText } from '../core/i18n';
import { goBack } from '../core/navigation';
import type { ScreenProps } from '../core/routes';
import { color } from '../core/theme';

/** Shows a picture on the whole screen, with zoom. */
export default function ShowImage({ route }: ScreenProps<'showImage'>) {
  const t = useText();
  const insets = useSafeAreaInsets();
  const zoom = useZoom();
  // `onLoadEnd` fires after a failure as well as a success, so a picture that cannot load leaves a
  // black page and not an endless spinner.
  const [loading, setLoading] = useState(true);
  return (
    <View style={styles.page}>
      <View style={[styles.page, noPageZoom]} {...zoom.handlers}>
        <Animated.Image
          source={{ uri: route.params.url }}
          resizeMode="contain"
          onLoadEnd={() => setLoading(false)}
          style={[styles.picture, zoom.style]}
        />
      </View>
      {loading && <Spinner size="large" color={color.white} style={[StyleSheet.absoluteFill, styles.untouched]} />}
      <IconButton
        label={t('btn.close')}
        name="arrow-back"
        color={color.white}
        onPress={() => goBack()}
        style={[styles.back, { top: insets.top }]}
      />
    </View>
  );
}

// Keeps a browser from zooming the whole page.
const noPageZoom = { touchAction: 'none' } as ViewStyle;

/**
 * `untouched` lets touches pass through the spinner to the zoom handlers below it.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: 'black', overflow: 'hidden' },
  picture: { flex: 1 },
  untouched: { pointerEvents: 'none' },
  back: { position: 'absolute', left: 0 },
});
