/*
 * Lays out a scrolling page from a fixed table of cards, below the chart and the switch to the
 * other side. The table holds text keys and route names, not finished texts; each card translates
 * its own keys when it renders and passes its whole entry to the shared menu handler when pressed.
 * Nothing here loads data or keeps state.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { AppText } from '../../components/AppText';
import { CardLayout, useHalfCardRoom } from '../../components/CardLayout';
import { Picture } from '../../components/Picture';
import type { PictureName } from '../../components/pictures';
import { type TextKey, useText } from '../../core/i18n';
import { handleClickAndNavigate } from '../../core/menuActions';
import type { RouteName } from '../../core/routes';
import { space } from '../../core/theme';
import { SwitchDashboard } from './SwitchDashboard';
import { TopChartContainer } from './TopChartContainer';

type CardData = { title: TextKey; subTitle: TextKey; action: RouteName; findAction: true; icon: PictureName };

/**
 * The declared return type keeps `findAction` as the literal `true`; the table entries need not
 * repeat it.
 */
const card = (title: TextKey, subTitle: TextKey, action: RouteName, icon: PictureName): CardData => {
  return { title, subTitle, action, findAction: true, icon };
};
/**
 * The order here is the order on the screen. `action` also serves as the React key, so two cards
 * must not share a route.
 */
const CARD_DATA = [
  card('collection.label.sellers', 'collection.label.checkSellerList', 'mcSellers', 'sellersIcon'),
  card('collection.label.buyProduct', 'collection.label.buyProductNote', 'mcBuyMilkProduct', 'buyProductIcon'),
  card('label.myProducts', 'label.myProducts', 'myProducts', 'myProductIcon'),
  card('collection.label.buyProductRecordBook', 'collection.label.buyProductRecordBookNote', 'mcBuyMilkReport', 'buyReportIcon'),
  card('collection.label.payments', 'collection.label.paymentsNote', 'mcPaymentReport', 'paymentsIcon'),
  card('collection.label.setFatSnfRate', 'collection.label.setFatSnfRateNote', 'mcRateChartSelection', 'fatSnfChartIcon'),
  card('label.expenseManager', 'label.expenseManager', 'expDashboard', 'expManagerIcon'),
  card('tabs.smsSettings', 'setting.smsSettings', 'smsSettings', 'smsSettingIcon'),
];

/** The home screen of the milk-collection side: a chart of the bought milk, and cards that open the other screens. */
export function MCollectionDashboard() {
  const t = useText();
  // The inset is added to the fixed padding, so the last cards can scroll clear of the system bar:
  // an inset of 34 gives 84.
  const { bottom } = useSafeAreaInsets();
  return (
    <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={{ paddingBottom: 50 + bottom }}>
      <TopChartContainer />
      <View style={styles.switch}>
        <SwitchDashboard />
      </View>
      <AppText kind="strong" accessibilityRole="header" style={styles.heading}>
        {t('collection.label.buyProductDashboard')}
      </AppText>
      <View style={styles.cards}>
        {CARD_DATA.map((item) => (
          <CardItem key={item.action} item={item} />
        ))}
      </View>
    </ScrollView>
  );
}

function CardItem({ item }: { item: CardData }) {
  const t = useText();
  const title = t(item.title);
  // The same room goes to the title and the note, as both stand in the same half-width card.
  const room = useHalfCardRoom();
  return (
    <CardLayout label={title} onPress={() => handleClickAndNavigate({ item })} cardStyle={styles.card} cardItemStyle={styles.content}>
      <Picture name={item.icon} disc={56} />
      <AppText tone="milk" align="center" numberOfLines={2} room={room} style={styles.title}>
        {title}
      </AppText>
      <AppText tone="inkSoft" align="center" numberOfLines={2} room={room} style={styles.note}>
        {t(item.subTitle)}
      </AppText>
    </CardLayout>
  );
}

/**
 * Two cards share a row: their bases take 80% of the width and growing fills the rest, while a
 * third would need 120% and wraps. The eight cards thus make four rows; with an odd number, the
 * last one would stretch across the whole row.
 */
const styles = StyleSheet.create({
  // Overlaps the coloured area, so that the button to the other side of the app is easy to notice.
  switch: { marginTop: -40 },
  heading: { marginHorizontal: space.s, marginTop: space.xs },
  cards: { flexDirection: 'row', flexWrap: 'wrap', gap: space.s, padding: space.s },
  card: { flexGrow: 1, flexBasis: '40%', margin: 0 },
  content: { minHeight: 122, paddingVertical: space.s, alignItems: 'center' },
  title: { marginTop: 6, fontSize: 14, lineHeight: 20, fontWeight: '700' },
  note: { fontSize: 12, lineHeight: 17 },
});
