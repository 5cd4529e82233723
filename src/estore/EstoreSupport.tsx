/*
 * Presents the online store to dairies that lack it, as a scrolling list of headed paragraphs over
 * a fixed button. The button opens the support screen and passes it a prepared message as a route
 * param.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { AppText } from '../components/AppText';
import { Button } from '../components/Button';
import { Foot, Page } from '../components/Page';
import { useText } from '../core/i18n';
import { navigate } from '../core/navigation';
import { color, space } from '../core/theme';

/**
 * Pairs of text keys, heading first and paragraph second, shown in this order. `as const` keeps
 * the literal keys, which a plain array would widen to `string`. The heading key also serves as
 * the React key, so each may appear just once.
 */
const benefits = [
  ['estore.messages.yourBrandAppTitle', 'estore.messages.yourBrandAppMessage'],
  ['estore.messages.seamlessOnlineOrders', 'estore.messages.ourEstoreFeatureEnablesYour'],
  ['estore.messages.expandedCustomerReach', 'estore.messages.ByOfferingAnEstore'],
  ['estore.messages.ConvenientSubscriptionOptions', 'estore.messages.allowYourCustomersToSubscribe'],
  ['estore.messages.manyMoreFeatures', 'estore.messages.ourEstoreComesPackedWithAdditional'],
] as const;

/** Shows instead of the online store if the dairy has none: its benefits, and a button to ask for it. */
export function EstoreSupport() {
  const t = useText();
  // This text isn't translated: it is the same English in every app language, unlike the rest of
  // the page.
  const message = 'Hello Quelmora,\n\nI am interested in migrating to version 2';
  return (
    <Page
      foot={
        <Foot>
          <Button title={t('label.contactus').toUpperCase()} onPress={() => navigate('support', { message })} />
        </Foot>
      }
    >
      <ScrollView showsVerticalScrollIndicator={false} style={styles.page} contentContainerStyle={styles.content}>
        <AppText kind="title">{t('estore.messages.benefitsOfOurE-StoreFeature')}</AppText>
        {benefits.map(([title, text]) => (
          <View key={title}>
            <AppText kind="strong">{t(title)}</AppText>
            <AppText>{t(text)}</AppText>
          </View>
        ))}
      </ScrollView>
    </Page>
  );
}

/**
 * The white background is on the scroll view itself, so it also covers the space below short
 * content.
 */
const styles = StyleSheet.create({
  page: { backgroundColor: color.white },
  content: { paddingHorizontal: space.l, paddingVertical: space.s, gap: space.l },
});
