import { StyleSheet } from 'react-native';
import { Page } from '../components/Page';
import { useAppSelector } from '../core/store';
import { space } from '../core/theme';
import { DashboardItems } from './DashboardItems';
import { FooterComponent } from './FooterComponent';
import { ScrollerCards } from './ScrollerCards';
import { SetupDairyComponents } from './SetupDairyComponents';

/** The home screen of the sale side: figures for the owner, the setup guide of a new dairy, and the tiles. */
export function V2Dashboard() {
  const isMilkman = useAppSelector((state) => state.user.user.role === 'milkman');
  return (
    <Page foot={<FooterComponent />} style={!isMilkman && styles.apart}>
      {isMilkman && <ScrollerCards />}
      <SetupDairyComponents />
      <DashboardItems />
    </Page>
  );
}

const styles = StyleSheet.create({ apart: { paddingTop: space.xs } });
