/*
 * Draws the setup steps side by side and marks the first unfinished one with its badge colour, a
 * wobbling picture and a pointing hand. The progress comes from the store; pressing a step only
 * navigates and sets no flag here. Each step can be pressed at any time, not just the current one.
 * Once all flags are set, the card disappears.
 */
import type { ReactNode } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { AppText, littleLarger } from '../components/AppText';
import { Badge } from '../components/Badge';
import { CardLayout } from '../components/CardLayout';
import { Icon } from '../components/Icon';
import { Picture } from '../components/Picture';
import { Press } from '../components/Press';
import { useText } from '../core/i18n';
import { navigate } from '../core/navigation';
import { useAppSelector } from '../core/store';
import { color, space } from '../core/theme';
import { BackAndForth } from './BackAndForth';

/**
 * The order here is the order on the screen. Each flag must be a key of the stored setup progress,
 * and each route must be unique, since it is also the React key.
 */
const steps = [
  { flag: 'addProduct', picture: 'MyProductImg', caption: 'label.addProduct', route: 'productForm' },
  { flag: 'addCustomer', picture: 'CustomersImg', caption: 'header.Add Customer', route: 'v2CustomerProfileForm' },
  { flag: 'addDelivery', picture: 'SaleDeliveryImg', caption: 'label.deliverySale', route: 'deliverySelection' },
] as const;

/** Guides a new dairy through its first three steps, one after the other. */
export function SetupDairyComponents() {
  const t = useText();
  const done = useAppSelector((state) => state.user.setupStepProgress);
  // The width that a caption may fill: the screen without the space at both sides, split evenly.
  // If 312 remain, each step gets 104.
  const column = (useWindowDimensions().width - 2 * (space.s + space.xs)) / steps.length;
  // Finds the first gap, not the number of finished steps. With the first and third step done, the
  // current index is 1.
  const current = steps.findIndex(({ flag }) => !done[flag]);
  // findIndex returns -1 when no step is left.
  if (current < 0) return null;
  return (
    <CardLayout cardStyle={styles.card} cardItemStyle={styles.content}>
      <View style={styles.heading}>
        <AppText align="center" numberOfLines={2} maxFontSizeMultiplier={littleLarger} accessibilityRole="header" style={styles.bold}>
          {t('message.setupYourDairy')}
        </AppText>
      </View>
      <View style={styles.steps}>
        {steps.map(({ picture, caption, route }, index) => (
          <View key={route} style={styles.column}>
            <Press onPress={() => navigate(route)} style={styles.step}>
              <View>
                <AnimatedImage isCurrent={index === current}>
                  <Picture name={picture} size={30} disc={54} />
                </AnimatedImage>
                <Badge
                  value={index + 1}
                  tint={index < current ? color.brand : index === current ? color.amber : color.line}
                  style={styles.number}
                />
              </View>
              <AppText kind="note" align="center" numberOfLines={2} maxFontSizeMultiplier={littleLarger} room={column} style={styles.bold}>
                {t(caption)}
              </AppText>
            </Press>
            <View style={[styles.link, index === 0 && styles.atEdge]}>
              {index === current ? <AnimateHandView /> : index > 0 && <Arrow />}
            </View>
          </View>
        ))}
      </View>
    </CardLayout>
  );
}

/**
 * Leads to a step that is not the current one. If the second step is current, the first has no
 * sign, the second has the hand and the third has this arrow. It does not grow with the font
 * scale, as the link is only 35 wide.
 */
const Arrow = () => (
  <AppText tone="inkNote" numberOfLines={1} maxFontSizeMultiplier={1} aria-hidden>
    {'--->'}
  </AppText>
);

/**
 * An icon of size 20, moved by up to 15, just fills the link's width of 35.
 */
const AnimateHandView = () => (
  <BackAndForth property="translateX" between={[0, 15]} duration={500}>
    <Icon family="FontAwesome5" name="hand-point-right" size={20} color={color.pending} />
  </BackAndForth>
);

/**
 * A full swing to both sides takes 300 milliseconds. When the step is no longer current, the
 * picture loses its wrapper and stands upright.
 */
const AnimatedImage = ({ isCurrent, children }: { isCurrent: boolean; children: ReactNode }) =>
  isCurrent ? (
    <BackAndForth property="rotate" between={['-20deg', '20deg']} duration={150}>
      {children}
    </BackAndForth>
  ) : (
    children
  );

/**
 * A link reaches from 17 before its column to 18 after the column's start, so it is centred on the
 * border. The first column has no border before it, so `atEdge` moves its link inside. The height
 * of 54 equals the picture's disc, and presses pass through to the step below.
 */
const styles = StyleSheet.create({
  card: { marginVertical: space.xs },
  content: { paddingVertical: 0, paddingHorizontal: 0 },
  heading: { paddingVertical: 7, paddingHorizontal: space.s, backgroundColor: color.brandPale },
  bold: { fontWeight: '700' },
  steps: { flexDirection: 'row', paddingVertical: space.s, paddingHorizontal: space.xs },
  column: { flex: 1 },
  step: { alignItems: 'center', gap: space.xs },
  number: { position: 'absolute', left: -6, top: -2 },
  // On the line between two steps.
  link: { position: 'absolute', left: -17, width: 35, height: 54, justifyContent: 'center', pointerEvents: 'none' },
  atEdge: { left: 0 },
});
