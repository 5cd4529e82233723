/*
 * Lists the rewards from referrals page by page and opens the details of one in a sheet. useList
 * asks for a page, the loader turns the server's answer into rows and a next page, and List draws
 * them as numbered cards. A press hands the whole reward to the sheet, so no second request is
 * needed. If there are no rewards, the user gets the two sharing buttons instead, which use the
 * record passed on by the previous screen.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { Badge } from '../../components/Badge';
import { Button } from '../../components/Button';
import { CardLayout, listCard } from '../../components/CardLayout';
import { DetailRow } from '../../components/DetailRow';
import { List } from '../../components/list/List';
import { NoData } from '../../components/list/NoData';
import { ExpenseListContentLoader } from '../../components/list/Placeholders';
import { useList } from '../../components/list/useList';
import { Shelf } from '../../components/Shelf';
import { Sheet } from '../../components/window/Sheet';
import { useOpening } from '../../components/window/useOpening';
import { useText } from '../../core/i18n';
import { capital } from '../../core/Lib/values';
import type { ScreenProps } from '../../core/routes';
import { space } from '../../core/theme';
import { getRewardRedeemHistory, handleShareApp, type Reward, whatsAppShareToken } from './referralActions';

/** The points that the user has earned with each friend who registered. */
export default function ReferHistory({ route }: ScreenProps<'referHistory'>) {
  const t = useText();
  // This can be undefined, because the previous screen lets the user come here before its own
  // request has finished. It serves only the sharing buttons of the empty list, and the rewards
  // load without it.
  const data = route.params?.data;
  // Keeps the pressed reward, which the render call below takes apart for the three rows of the
  // sheet.
  const details = useOpening<Reward>();
  const list = useList<Reward>(async (page) => {
    // A refusal goes back unchanged. If the answer has no meta, nextPage is undefined.
    const result = await getRewardRedeemHistory(page);
    // Rewards have no id. Those of one friend and day can look the same.
    return result.success ? { success: true, rows: result.data.refer_and_earns, nextPage: result.data.meta?.next_page } : result;
  });

  // Position is the only thing that tells two rewards apart, so the index serves as the key. This
  // holds as long as further pages are added at the end; rows put in front would take over the
  // keys of others.
  return (
    <View style={styles.fill}>
      <Shelf style={styles.bar}>
        <AppText kind="strong" tone="white" align="center">
          {t('referEarn.reward')}
        </AppText>
      </Shelf>
      <List
        list={list}
        data={list.rows}
        keyExtractor={(_, index) => String(index)}
        renderItem={(reward, index) => <RewardRow reward={reward} number={index + 1} onPress={() => details.open(reward)} />}
        waiting={<ExpenseListContentLoader />}
        empty={
          <NoData image="ReferImg" text={`${t('referEarn.youHavenReferred')}\n${t('referEarn.referYourFriends')}`}>
            <Button
              title={t('btn.share').toUpperCase()}
              icon={{ family: 'FontAwesome', name: 'whatsapp' }}
              onPress={() => whatsAppShareToken(data)}
              style={styles.button}
            />
            <Button
              look="outline"
              title={t('btn.referYourFriends').toUpperCase()}
              icon={{ name: 'share' }}
              onPress={() => handleShareApp(data)}
              style={styles.button}
            />
          </NoData>
        }
      />
      {details.render((window, { earn_point, referral_name, created_at }) => (
        <Sheet {...window} height={0.5} title="Reward Details" closeTitle={t('v2.filters.btn.close')}>
          <DetailRow label="Earned Points :" value={String(earn_point)} />
          <DetailRow label="Referral Name :" value={referral_name} />
          <DetailRow label="Referral Date :" value={created_at} />
        </Sheet>
      ))}
    </View>
  );
}

/**
 * The number is the place in the list, starting from 1, and not something stored with the reward.
 * The first row reads as reward 1 and the row with index 9 as reward 10, so the same reward gets
 * another number if the order changes.
 */
function RewardRow({ reward, number, onPress }: { reward: Reward; number: number; onPress: () => void }) {
  const t = useText();
  return (
    <CardLayout onPress={onPress} cardStyle={listCard} cardItemStyle={styles.row}>
      <Badge value={reward.earn_point} style={styles.points} />
      <View style={styles.fill}>
        <AppText kind="strong">{`${capital(t('referEarn.reward'))} ${number}`}</AppText>
        <AppText kind="note" tone="inkSoft" numberOfLines={2}>
          {`${t('referEarn.referralName')}: ${reward.referral_name}`}
        </AppText>
      </View>
      <AppText kind="note" tone="inkSoft">
        {reward.created_at}
      </AppText>
    </CardLayout>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  bar: { paddingBottom: space.m },
  button: { alignSelf: 'stretch', marginTop: space.s },
  row: { flexDirection: 'row', alignItems: 'center', gap: space.m, paddingVertical: space.s },
  points: { minWidth: 44, height: 28 },
});
