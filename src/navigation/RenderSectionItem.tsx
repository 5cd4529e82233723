import { StyleSheet, View } from 'react-native';
import { AppText } from '../components/AppText';
import { color, space } from '../core/theme';

/** The title of a section in the menu: "Reports/Invoices" shows as REPORTS INVOICES. */
export const RenderSectionItem = ({ title }: { title: string }) => (
  <View style={styles.bar}>
    <AppText kind="note" tone="inkSoft" accessibilityRole="header" style={styles.title}>
      {title.replace('/', ' ').toUpperCase()}
    </AppText>
  </View>
);

const styles = StyleSheet.create({
  bar: { paddingHorizontal: space.m, paddingVertical: 7, backgroundColor: color.page },
  title: { fontWeight: '700', letterSpacing: 0.5 },
});
