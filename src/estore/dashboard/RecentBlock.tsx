/*
 * Draws a heading with a link to the full list, and below it either a placeholder or the rows
 * passed in. The caller decides when it is loading and where the link leads.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { Icon } from '../../components/Icon';
import { Press } from '../../components/Press';
import { useText } from '../../core/i18n';
import { color, size, space } from '../../core/theme';
import { OrderListContentLoader } from '../OrderListContentLoader';

type Props = { title: string; onAll: () => void; isLoading: boolean; children: ReactNode };

/** The latest orders or subscription requests, with a link to all of them. */
export function RecentBlock({ title, onAll, isLoading, children }: Props) {
  const t = useText();
  // The heading and the link stay in place while the rows load. The link's label begins with the
  // block's title, because "view all" alone would sound the same for each block on the screen.
  return (
    <>
      <View style={styles.head}>
        <AppText kind="strong" style={styles.title}>
          {title}
        </AppText>
        <Press accessibilityLabel={`${title}: ${t('estore.label.viewAll')}`} onPress={onAll} style={styles.all}>
          <AppText tone="estore" style={styles.bold}>
            {t('estore.label.viewAll')}
          </AppText>
          <Icon name="chevron-right" size={20} color={color.estore} />
        </Press>
      </View>
      {isLoading ? <OrderListContentLoader /> : children}
    </>
  );
}

/**
 * The title takes the free width and so pushes the link to the right edge. The head has no padding
 * on that side, as the link brings its own and can be pressed right up to the edge.
 */
const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', paddingTop: space.xs, paddingLeft: space.s },
  title: { flex: 1 },
  all: { minHeight: size.touch, paddingHorizontal: space.s, flexDirection: 'row', alignItems: 'center' },
  bold: { fontWeight: '700' },
});
