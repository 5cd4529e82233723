import { type ReactNode, useEffect, useState } from 'react';
import { Animated, type DimensionValue, Platform, StyleSheet, View } from 'react-native';
import { t } from '../../core/i18n';
import { useBrand } from '../../core/side';
import { color, radius, space } from '../../core/theme';
import { CardLayout, listCard } from '../CardLayout';
import { Spinner } from '../Spinner';

/** A spinner for content without a skeleton, such as the choices in a sheet or the next page of a list. */
export const ActivityLoaderContent = () => <Spinner size="large" color={useBrand()} style={styles.foot} />;

/** Covers its parent with a spinner: the content shows, but can't be used yet. */
export const LoaderComponent = () => (
  <View style={[StyleSheet.absoluteFill, styles.veil]}>
    <View style={styles.box}>
      <Spinner size="large" color={useBrand()} />
    </View>
  </View>
);

type Rows = { iRow?: number };

/** Rows of people: photo, two lines of text, an amount. */
export const UserListLoader = ({ iRow = 5 }: Rows) => (
  <Skeleton rows={iRow}>
    <CardLayout cardStyle={listCard}>
      <View style={styles.line}>
        <Bone width={48} height={48} round />
        <View style={styles.texts}>
          <Bone width="70%" height={14} />
          <Bone width="45%" height={10} />
        </View>
        <Bone width={70} height={36} />
      </View>
      <View style={styles.under}>
        <Bone width="100%" height={10} />
      </View>
    </CardLayout>
  </Skeleton>
);

/** Rows of expenses: a description, and three short lines beside it. */
export const ExpenseListContentLoader = ({ iRow = 4 }: Rows) => (
  <Skeleton rows={iRow}>
    <CardLayout cardStyle={listCard}>
      <View style={styles.line}>
        <View style={styles.texts}>
          <Bone width="100%" height={50} />
        </View>
        <View style={styles.texts}>
          <Bone width="60%" height={10} />
          <Bone width="60%" height={10} />
          <Bone width="60%" height={10} />
        </View>
      </View>
    </CardLayout>
  </Skeleton>
);

/** Rows of a table. */
export const TableListLoader = ({ iRow = 3 }: Rows) => (
  <Skeleton rows={iRow}>
    <View style={styles.lines}>
      <Bone width="100%" height={20} />
      <Bone width="100%" height={20} />
      <Bone width="47%" height={20} />
    </View>
  </Skeleton>
);

/** The lines of one profile, inside its card. */
export const ProfileCardContentLoader = () => (
  <Skeleton rows={1}>
    <View style={styles.lines}>
      <Bone width="40%" height={10} />
      <Bone width="55%" height={10} />
      <Bone width="80%" height={10} />
      <Bone width="80%" height={10} />
    </View>
  </Skeleton>
);

/** Plain cards. */
export const CardLoader = ({ iRow = 5 }: Rows) => (
  <Skeleton rows={iRow}>
    <View style={styles.card} />
  </Skeleton>
);

/** Grey shapes in place of content that is loading. They slowly fade in and out. */
export function Skeleton({ rows, children }: { rows: number; children: ReactNode }) {
  const [glow] = useState(() => new Animated.Value(1));
  useEffect(() => {
    const to = (toValue: number) => Animated.timing(glow, { toValue, duration: 700, useNativeDriver: Platform.OS !== 'web' });
    const breath = Animated.loop(Animated.sequence([to(0.5), to(1)]));
    breath.start();
    return () => breath.stop();
  }, [glow]);
  return (
    <Animated.View role="progressbar" aria-label={t('label.pleaseWait')} style={{ alignSelf: 'stretch', opacity: glow }}>
      {Array.from({ length: rows }, (_, row) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the rows are all the same
        <View key={row}>{children}</View>
      ))}
    </Animated.View>
  );
}

export const Bone = ({ width, height, round = false }: { width: DimensionValue; height: number; round?: boolean }) => (
  <View style={{ width, height, borderRadius: round ? height / 2 : 3, backgroundColor: BONE }} />
);

const BONE = '#e2e2e2';

const styles = StyleSheet.create({
  foot: { padding: space.l },
  veil: { alignItems: 'center', justifyContent: 'center', backgroundColor: 'rgba(255,255,255,0.7)' },
  box: { padding: space.l, borderRadius: radius.card, backgroundColor: color.hair },
  line: { flexDirection: 'row', gap: space.s },
  texts: { flex: 1, gap: space.s, justifyContent: 'center' },
  under: { marginTop: space.m },
  lines: { gap: space.s, padding: space.s },
  card: { height: 101, margin: space.s, borderRadius: radius.card, backgroundColor: BONE },
});
