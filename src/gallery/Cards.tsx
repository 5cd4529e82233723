/*
 * Lays out cards, status discs, empty states, loading placeholders and pictures on one scrolling
 * page. Nothing is loaded here: the texts and row counts are fixed, so the placeholders stay for
 * as long as the page is shown. The page keeps no state of its own, and pressing the first card
 * only shows a toast.
 */
import { ScrollView } from 'react-native';
import { AppText } from '../components/AppText';
import { Button } from '../components/Button';
import { CardLayout, listCard } from '../components/CardLayout';
import { NoData } from '../components/list/NoData';
import {
  ActivityLoaderContent,
  CardLoader,
  ExpenseListContentLoader,
  LoaderComponent,
  ProfileCardContentLoader,
  TableListLoader,
  UserListLoader,
} from '../components/list/Placeholders';
import { StatusDisc } from '../components/StatusDisc';
import { useText } from '../core/i18n';
import { showToast } from '../core/messages';
import { color, space } from '../core/theme';
import { Pictures } from './Pictures';

export function Cards() {
  const t = useText();
  // TableListLoader, ProfileCardContentLoader and LoaderComponent are put inside a CardLayout
  // here, while the other loaders stand directly on the page. The cards with listCard take it as
  // cardStyle; cardItemStyle arranges the content, such as the two discs in a row.
  return (
    <ScrollView>
      <CardLayout edge={color.danger} cardStyle={listCard} onPress={() => showToast('Pressed')}>
        <AppText kind="strong">#1 Ramesh Kumar Sharma</AppText>
        <AppText kind="note" tone="inkSoft">
          12, Gandhi Nagar, Near Shiv Mandir
        </AppText>
      </CardLayout>
      <CardLayout cardStyle={listCard} cardItemStyle={{ flexDirection: 'row', gap: space.s }}>
        <StatusDisc family="MaterialCommunityIcons" name="calendar-blank-outline" tint={color.pending} />
        <StatusDisc solid family="MaterialCommunityIcons" name="calendar-check-outline" tint={color.estoreDone} />
      </CardLayout>
      <NoData />
      <NoData card image="MyProductImg" text={t('message.noContent')}>
        <Button icon={{ name: 'add' }} title={t('btn.addProduct')} />
      </NoData>
      <UserListLoader iRow={2} />
      <ExpenseListContentLoader iRow={2} />
      <CardLoader iRow={1} />
      <CardLayout>
        <TableListLoader iRow={1} />
        <ProfileCardContentLoader />
        <LoaderComponent />
      </CardLayout>
      <ActivityLoaderContent />
      <Pictures />
    </ScrollView>
  );
}
