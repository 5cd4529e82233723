import { type ComponentRef, Fragment, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { Press } from '../../components/Press';
import { textOf } from '../../core/i18n';
import { showSnackbarMessage } from '../../core/messages';
import { color, radius, space } from '../../core/theme';
import type { AnalysisPoint } from '../mcBuyMilkActions';

type Props = {
  data: AnalysisPoint[];
  /** The unit of the product, such as "liter". */
  unit: string;
};

/** A chart of the quantities bought in each shift, day or month. One or two of them show as boxes instead of bars. */
export const DrawGraph = ({ data, unit }: Props) =>
  data.length > 2 ? <Bars data={data} unit={unit} /> : data.map((point) => <Box key={point.x} point={point} unit={unit} />);

const Box = ({ point: { x, y }, unit }: { point: AnalysisPoint; unit: string }) => (
  <View style={styles.box}>
    <View style={styles.fill}>
      <AppText tone="white" style={styles.bold}>{`${x}'s Milk Collection`}</AppText>
      <AppText style={styles.note}>{`Check your ${x}'s Milk collection`}</AppText>
    </View>
    <View style={styles.chip}>
      <AppText kind="amount" tone="milk">{`${y} ${textOf('sUnit', unit)}`}</AppText>
    </View>
  </View>
);

const HEIGHT = 110;
const BAR = 22;
const MIN_WIDTH = 42;

/** Bars above the average are blue. A line connects the tops of all bars. */
function Bars({ data, unit }: Props) {
  const page = useRef<ComponentRef<typeof ScrollView>>(null);
  const [width, setWidth] = useState(0);
  const step = Math.max(MIN_WIDTH, width / data.length);
  const most = Math.max(...data.map(({ y }) => y), 1);
  const average = data.reduce((sum, { y }) => sum + Number(y), 0) / data.length;
  const tall = (y = 0) => (y / most) * HEIGHT;
  const lineTo = (index: number) => {
    const from = tall(data[index - 1]?.y);
    const rise = tall(data[index]?.y) - from;
    const width = Math.hypot(step, rise);
    const transform = [{ rotate: `${-Math.atan2(rise, step)}rad` }];
    return { width, left: index * step - width / 2, bottom: FOOT + from + rise / 2, transform };
  };
  return (
    <ScrollView
      ref={page}
      horizontal
      showsHorizontalScrollIndicator={false}
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
      // If there is no room for all bars, start with the newest ones.
      onContentSizeChange={() => page.current?.scrollToEnd({ animated: false })}
    >
      {[1, 2, 3].map((section) => (
        <View key={section} style={[styles.section, { bottom: FOOT + (HEIGHT / 3) * section }]} />
      ))}
      {data.map(({ x, y }, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: ten days may have the same weekday twice
        <Fragment key={index}>
          <Press
            repeats
            accessibilityLabel={`${x}: ${y} ${unit}`}
            onPress={() => showSnackbarMessage({ message: `${x} : ${y} ${unit}` })}
            style={[styles.column, { width: step }]}
          >
            <AppText tone="white" numberOfLines={1} style={styles.value}>
              {y}
            </AppText>
            <View style={[styles.bar, { height: tall(y) }, y > average && styles.above]} />
            <AppText align="center" numberOfLines={2} style={styles.x}>
              {x}
            </AppText>
          </Press>
          {index > 0 && <View style={[styles.line, lineTo(index)]} />}
        </Fragment>
      ))}
    </ScrollView>
  );
}

/** The height of the two lines of text under the bars. */
const FOOT = 34;

const styles = StyleSheet.create({
  fill: { flex: 1 },
  bold: { fontWeight: '700' },
  box: {
    minHeight: 64,
    marginTop: space.s,
    padding: space.s,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    borderWidth: 1,
    borderRadius: radius.card,
    borderColor: color.white,
  },
  note: { fontSize: 12, lineHeight: 17, color: color.hair },
  chip: { paddingHorizontal: space.s, paddingVertical: 3, borderRadius: radius.round, backgroundColor: color.white },
  column: { height: HEIGHT + FOOT + 18, alignItems: 'center', justifyContent: 'flex-end' },
  bar: { width: BAR, borderTopLeftRadius: 4, borderTopRightRadius: 4, backgroundColor: color.white },
  // The border separates the blue from the background.
  above: { borderWidth: 1, borderBottomWidth: 0, borderColor: color.white, backgroundColor: '#177AD5' },
  // The background keeps the line from crossing the figure.
  value: { paddingHorizontal: 2, fontSize: 11, lineHeight: 16, fontWeight: '700', backgroundColor: color.milk },
  x: { height: FOOT, paddingTop: 3, fontSize: 11, lineHeight: 15, color: color.hair },
  section: { position: 'absolute', left: 0, right: 0, height: 1, backgroundColor: 'rgba(255,255,255,0.2)' },
  // Behind the figures.
  line: { position: 'absolute', zIndex: -1, height: 2, borderRadius: 1, backgroundColor: color.amber, pointerEvents: 'none' },
});
