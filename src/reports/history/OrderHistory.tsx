/*
 * Lays out report cards in rows that slide in, each card opening another screen or, for the
 * single-page report, a modal on top of this one. The customer id from the route goes only to the
 * monthly and the detail report; the other screens open without parameters. The modal stays
 * rendered while closed and is switched by its visible property, which lets it keep its own state.
 */
import { type ReactNode, useState } from 'react';
import { Animated, StyleSheet, useWindowDimensions } from 'react-native';
import { AppText } from '../../components/AppText';
import { CardLayout } from '../../components/CardLayout';
import { PageScroller } from '../../components/Page';
import { Picture } from '../../components/Picture';
import type { PictureName } from '../../components/pictures';
import { useAppear } from '../../components/useAppear';
import { useText } from '../../core/i18n';
import { MyNavigate } from '../../core/MyNavigate';
import { navigate } from '../../core/navigation';
import type { ScreenProps } from '../../core/routes';
import { space } from '../../core/theme';
import { SinglePageReportModal } from './SinglePageReportModal';

/** The menu of reports for accounts without invoices. */
export default function OrderHistory({ route }: ScreenProps<'orderHistory'>) {
  const t = useText();
  // Undefined if the menu is opened without parameters; both reports then get an undefined
  // customerId.
  const customerId = route.params?.id;
  const [isOpen, setOpen] = useState(false);
  /** The width of the text in each of two cards side by side. */
  const room = (useWindowDimensions().width - 80) / 2;
  // A plain function, not a component: a component defined in here would be a new type on every
  // render, and React would mount its cards afresh each time. In a window 360 wide, the title gets
  // (360 - 80) / 2 = 140.
  const card = (image: PictureName, title: string, onPress: () => void) => (
    <CardLayout onPress={onPress} label={title} cardStyle={styles.card} cardItemStyle={styles.content}>
      <Picture name={image} size={38} disc={56} />
      <AppText kind="strong" align="center" room={room}>
        {title}
      </AppText>
    </CardLayout>
  );
  return (
    <>
      <PageScroller contentContainerStyle={styles.page}>
        <SlideLeft duration={500}>
          {card('summaryIcon', t('tabs.monthlyView'), () => MyNavigate.kxSummaryOrderReport({ customerId }))}
          {card('detailReportIcon', t('tabs.detailView'), () => MyNavigate.kxDetailOrderReport({ customerId }))}
        </SlideLeft>
        <SlideLeft duration={700}>
          {card('soldProductReportIcon', t('tabs.productView'), () => navigate('productOrderReport'))}
          {card('deliveryChargesReportIcon', t('tabs.deliveryCharges'), () => navigate('deliveryChargesReport'))}
        </SlideLeft>
        <SlideLeft duration={700}>
          {card('summaryIcon', t('tabs.singlePage'), () => setOpen(true))}
          {card('duesListReportIcon', t('tabs.duesList'), () => navigate('customerDues'))}
        </SlideLeft>
        <SlideLeft duration={700}>{card('saleReportIcon', t('tabs.leaveReport'), () => navigate('leaveReport'))}</SlideLeft>
      </PageScroller>
      <SinglePageReportModal visible={isOpen} onClose={() => setOpen(false)} />
    </>
  );
}

/** A row that comes in from the right when the screen opens. */
function SlideLeft({ duration, children }: { duration: number; children: ReactNode }) {
  // Progress runs from 0 to 1, which moves the row from 150 to the right to its own place;
  // halfway, at 0.5, it is still 75 away.
  const { progress } = useAppear(true, duration);
  const translateX = progress.interpolate({ inputRange: [0, 1], outputRange: [150, 0] });
  return <Animated.View style={[styles.row, { transform: [{ perspective: 1000 }, { translateX }] }]}>{children}</Animated.View>;
}

/**
 * Cards in a row share its width equally, so the single card of the last row takes all of it. A
 * minimum height, not a fixed one, lets a card grow with a long title.
 */
const styles = StyleSheet.create({
  page: { padding: space.s, gap: space.l },
  row: { flexDirection: 'row', gap: space.l },
  card: { flex: 1, margin: 0 },
  content: { minHeight: 110, alignItems: 'center', justifyContent: 'center', gap: space.s },
});
