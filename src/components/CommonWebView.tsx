/*
 * Lays a web page and an opaque white layer with a spinner over each other in one box. The page is
 * mounted from the start, since its own `onLoad` is what removes the layer.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useBrand } from '../core/side';
import { color } from '../core/theme';
import { WebPage } from '../platform/WebPage';
import { Spinner } from './Spinner';

/** Shows a web page inside the app, covered by a spinner until it has loaded. */
export function CommonWebView({ url }: { url: string }) {
  // Only goes from false to true, so the spinner belongs to the first load of a mount.
  const [loaded, setLoaded] = useState(false);
  const brand = useBrand();
  const { bottom } = useSafeAreaInsets();
  return (
    <View style={[styles.fill, { paddingBottom: bottom }]}>
      <WebPage address={url} onLoad={() => setLoaded(true)} />
      {!loaded && (
        <View style={[StyleSheet.absoluteFill, styles.waiting]}>
          <Spinner size="large" color={brand} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  waiting: { justifyContent: 'center', backgroundColor: color.white },
});
