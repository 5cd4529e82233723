/*
 * Shows a card of bulleted notes about bulk entry and, for those who may use it, a button that
 * opens the bulk screen. Two permission checks shape the page: the version decides whether the
 * last note appears, and version and role together decide whether there is a button.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { Button } from '../../components/Button';
import { Foot, Page } from '../../components/Page';
import { useText } from '../../core/i18n';
import { navigate } from '../../core/navigation';
import { Permission } from '../../core/Permission';
import { color, radius, space } from '../../core/theme';

/** Explains how to enter many past days at once, and opens that screen for users who may do so. */
export function BulkEntryComponent() {
  const t = useText();
  const isV2 = Permission.isV2User();
  // For a V2 user the last entry is `false` and is skipped below, which leaves three points;
  // others see four. Each text is also the React key of its point, so no two may be equal.
  const points = [
    t('label.MakeBulkEntriesForTheProduct'),
    t('label.sMSAndPushNotifications'),
    t('label.onlyAdminCanUseThisFeature'),
    !isV2 && t('label.thisFeatureIsAvailableForTheV2Account'),
  ];
  const button = <Button title={t('btn.continue').toUpperCase()} onPress={() => navigate('v2BulkDelivery')} />;
  // Both checks must hold for the button to show. Otherwise `foot` is `false`, and the notes stand
  // without it.
  return (
    <Page foot={isV2 && Permission.isMilkman() && <Foot>{button}</Foot>}>
      <ScrollView contentContainerStyle={styles.page}>
        <View style={styles.card}>
          {points.map(
            (point) =>
              point && (
                <View key={point} style={styles.point}>
                  <View style={styles.bullet} />
                  <AppText style={styles.text}>{point}</AppText>
                </View>
              ),
          )}
        </View>
      </ScrollView>
    </Page>
  );
}

const styles = StyleSheet.create({
  page: { padding: space.s },
  card: { padding: space.m, gap: space.m, borderRadius: radius.card, backgroundColor: color.white },
  point: { flexDirection: 'row', gap: space.s },
  bullet: { width: 8, height: 8, marginTop: 7, borderRadius: radius.round, backgroundColor: color.brand },
  text: { flex: 1 },
});
