/*
 * Shows a note with an endless progress bar, for work whose real progress is unknown. One animated
 * value runs from 0 to 1 and is mapped to the bar's horizontal position inside a clipped track.
 */
import { useEffect, useState } from 'react';
import { Animated, Easing, Platform, StyleSheet, View } from 'react-native';
import { NoData } from '../../components/list/NoData';
import { color, radius } from '../../core/theme';

/** Replaces a list that the service is still preparing. */
export function BeingPrepared({ text }: { text: string }) {
  // Created once, so that renders don't restart the sweep.
  const [sweep] = useState(() => new Animated.Value(0));
  useEffect(() => {
    // Linear easing keeps the speed even. The bar starts at -90, hidden left of the track, is at
    // 75 halfway and leaves at 240, so the jump back isn't seen.
    const once = Animated.timing(sweep, { toValue: 1, duration: 3000, easing: Easing.linear, useNativeDriver: Platform.OS !== 'web' });
    const endless = Animated.loop(once);
    endless.start();
    return () => endless.stop();
  }, [sweep]);
  return (
    <NoData image="duesListReportIcon" text={text}>
      <View role="progressbar" aria-label={text} style={styles.track}>
        <Animated.View
          style={[styles.bar, { transform: [{ translateX: sweep.interpolate({ inputRange: [0, 1], outputRange: [-BAR, TRACK] }) }] }]}
        />
      </View>
    </NoData>
  );
}

const TRACK = 240;
const BAR = 90;

const styles = StyleSheet.create({
  track: { width: TRACK, height: 6, borderRadius: radius.round, backgroundColor: color.line, overflow: 'hidden' },
  bar: { width: BAR, height: 6, borderRadius: radius.round, backgroundColor: color.brand },
});
