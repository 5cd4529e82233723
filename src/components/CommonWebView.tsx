import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useBrand } from '../core/side';
import { color } from '../core/theme';
import { WebPage } from '../platform/WebPage';
import { NotLoaded } from './list/NotLoaded';
import type { Load } from './list/useLoad';
import { Spinner } from './Spinner';

/** Shows a web page inside the app, covered by a spinner until it has loaded. */
export function CommonWebView({ url }: { url: string }) {
  const [status, setStatus] = useState<Load['status']>('loading');
  const brand = useBrand();
  const { bottom } = useSafeAreaInsets();
  if (status === 'failed') return <NotLoaded onRetry={() => setStatus('loading')} />;
  return (
    <View style={[styles.fill, { paddingBottom: bottom }]}>
      <WebPage address={url} onLoad={() => setStatus('ready')} onFail={() => setStatus('failed')} />
      {status === 'loading' && (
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
