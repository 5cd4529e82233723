import { useState } from 'react';
import { Animated, Platform, ScrollView, StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { useText } from '../../core/i18n';
import type { RateChartRow } from '../../core/slices/milkCollection/mcRates';
import { color } from '../../core/theme';

const keyOf = ({ fat, snf }: Omit<RateChartRow, 'rate'>) => `${fat} ${snf}`;

/** A chart with a row for each FAT and a column for each SNF value. It scrolls back to the start if the number of columns changes. */
export function RateChartDisplay({ chartData }: { chartData: readonly RateChartRow[] }) {
  const snfs = [...new Set(chartData.map(({ snf }) => snf))];
  return chartData.length === 0 ? <NoChart /> : <Grid key={snfs.length} chartData={chartData} snfs={snfs} />;
}

/**
 * Both headings stay in view. A full chart has over 10,000 rates, so each column is a single text with many lines. This way, all rates can
 * render at once, without gaps while scrolling.
 */
function Grid({ chartData, snfs }: { chartData: readonly RateChartRow[]; snfs: string[] }) {
  const { onScroll, following } = useFollowing();
  const fats = [...new Set(chartData.map(({ fat }) => fat))];
  // If a pair is in the chart twice, milk is bought at the first rate, so show that one.
  const rates = new Map([...chartData].reverse().map((row) => [keyOf(row), row.rate]));
  return (
    <View style={styles.fill}>
      <View style={[styles.row, styles.head]}>
        <Animated.View style={[styles.row, styles.besideCorner, following]}>
          {snfs.map((snf) => (
            <View key={snf} style={[styles.cell, styles.heading, styles.top]}>
              <AppText allowFontScaling={false} style={[styles.text, styles.bold]}>
                {snf}
              </AppText>
            </View>
          ))}
        </Animated.View>
        <Corner />
      </View>
      <ScrollView>
        <View style={styles.row}>
          <Column lines={fats} look={[styles.heading, styles.bold]} />
          <Animated.ScrollView horizontal onScroll={onScroll} scrollEventThrottle={16}>
            {snfs.map((snf) => (
              <Column key={snf} lines={fats.map((fat) => rates.get(keyOf({ fat, snf })) ?? '')} />
            ))}
          </Animated.ScrollView>
          <View style={styles.rules}>
            {fats.map((fat, index) => (
              <View key={fat} style={[styles.rule, index % 2 === 1 && styles.odd]} />
            ))}
          </View>
        </View>
      </ScrollView>
    </View>
  );
}

/** Scrolls the headings together with the columns. On a phone this uses the native driver, or else the headings would lag behind. */
function useFollowing() {
  const [links] = useState(() => {
    const x = new Animated.Value(0);
    return {
      onScroll: Animated.event([{ nativeEvent: { contentOffset: { x } } }], { useNativeDriver: Platform.OS !== 'web' }),
      following: { transform: [{ translateX: Animated.multiply(x, -1) }] },
    };
  });
  return links;
}

export const NoChart = () => (
  <View style={styles.empty}>
    <AppText kind="strong">Rate Chart Not Created</AppText>
  </View>
);

/** Ignores the phone's font size, to keep the lines of text in line with the ruled rows. */
const Column = ({ lines, look }: { lines: string[]; look?: object }) => (
  <AppText allowFontScaling={false} style={[styles.text, styles.column, look]}>
    {lines.join('\n')}
  </AppText>
);

function Corner() {
  const t = useText();
  return (
    <View style={[styles.cell, styles.heading, styles.top]}>
      <View style={styles.diagonal} />
      <AppText tone="milk" allowFontScaling={false} style={[styles.axis, styles.across]}>
        {t('collection.snfChart.snf')}
      </AppText>
      <AppText tone="milk" allowFontScaling={false} style={[styles.axis, styles.down]}>
        {t('collection.snfChart.fat')}
      </AppText>
    </View>
  );
}

const WIDTH = 50;
const HEIGHT = 30;
const TOP = 40;

const styles = StyleSheet.create({
  fill: { flex: 1, backgroundColor: color.white },
  empty: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  row: { flexDirection: 'row' },
  head: { height: TOP, overflow: 'hidden' },
  besideCorner: { position: 'absolute', left: WIDTH },
  cell: {
    width: WIDTH,
    alignItems: 'center',
    justifyContent: 'center',
    borderRightWidth: 1,
    borderBottomWidth: 1,
    borderColor: color.line,
  },
  top: { height: TOP },
  heading: { backgroundColor: '#e8e8e8' },
  text: { fontSize: 13, fontVariant: ['tabular-nums'] },
  bold: { fontWeight: '700' },
  column: { width: WIDTH, flexShrink: 0, lineHeight: HEIGHT, textAlign: 'center', borderRightWidth: 1, borderColor: color.line },
  // Lies over the texts, since they have no cells: lines between the rows, and a tint on every second row.
  rules: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  rule: { height: HEIGHT, borderBottomWidth: 1, borderColor: color.line },
  odd: { backgroundColor: '#3b59990b' },
  diagonal: {
    position: 'absolute',
    width: Math.hypot(WIDTH, TOP),
    height: 1,
    backgroundColor: color.inkNote,
    transform: [{ rotate: `${Math.atan2(TOP, WIDTH)}rad` }],
  },
  axis: { position: 'absolute', fontSize: 11, lineHeight: 14, fontWeight: '700' },
  across: { top: 4, right: 4 },
  down: { bottom: 4, left: 4 },
});
