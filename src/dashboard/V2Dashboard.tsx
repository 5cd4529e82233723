import { StyleSheet, View } from 'react-native';
import { useAppSelector } from '../core/store';
import { space } from '../core/theme';
import { DashboardItems } from './DashboardItems';
import { FooterComponent } from './FooterComponent';
import { ScrollerCards } from './ScrollerCards';
import { SetupDairyComponents } from './SetupDairyComponents';

/** Home of the sale side: today's money for the owner, the first steps of a new dairy, and the way to everything else. */
export function V2Dashboard() {
  const isMilkman = useAppSelector((state) => state.user.user.role === 'milkman');
  return (
    <View style={[styles.page, !isMilkman && styles.apart]}>
      {isMilkman && <ScrollerCards />}
      <SetupDairyComponents />
      <DashboardItems />
      <FooterComponent />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  apart: { paddingTop: space.xs },
});
