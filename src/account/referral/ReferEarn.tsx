/*
 * Shows the user's referral code and redeemable points, with several ways to send an invitation.
 * One loaded record feeds the whole page: the points, the code to copy, both kinds of sharing and
 * the history screen, which receives it as a route parameter. The page does not wait for that
 * record, so every use of it has to cope with undefined. Once loading has failed, the code card
 * turns into the retry button.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { Button } from '../../components/Button';
import { CardLayout } from '../../components/CardLayout';
import { Icon } from '../../components/Icon';
import { useLoadedData } from '../../components/list/useLoad';
import { Foot, Page } from '../../components/Page';
import { Picture } from '../../components/Picture';
import { Shelf } from '../../components/Shelf';
import { useText } from '../../core/i18n';
import { copyText } from '../../core/Lib/links';
import { navigate } from '../../core/navigation';
import { color, size, space } from '../../core/theme';
import { ReferralSteps } from './ReferralSteps';
import { getReferEarn, handleShareApp, whatsAppShareToken } from './referralActions';

const whatsapp = { family: 'FontAwesome', name: 'whatsapp' } as const;

/** Invites friends to the app, and shows the points that the user has earned with it. */
export default function ReferEarn() {
  const t = useText();
  // Until the request succeeds, data is undefined. The points then show '…' and the code line
  // stays blank, while the buttons can already be pressed. Only the status 'failed' changes the
  // code card, to the retry text and the refresh icon.
  const { data, load } = useLoadedData(getReferEarn);
  const hasFailed = load.status === 'failed';

  // Shared by the second button at the foot and the one below the steps, so both send the same
  // invitation. Before the record has loaded, the invitation has no text.
  const share = () => whatsAppShareToken(data);

  // The code card picks its action from data and not from hasFailed: with a record it copies the
  // code, without one it calls load.retry if there is one. A press during the first load therefore
  // never copies an empty code.
  return (
    <Page
      foot={
        <Foot>
          <Button
            small
            look="outline"
            title={t('btn.referYourFriends').toUpperCase()}
            icon={{ name: 'share' }}
            onPress={() => handleShareApp(data)}
            style={styles.foot}
          />
          <Button small title={t('label.share').toUpperCase()} icon={whatsapp} onPress={share} style={styles.foot} />
        </Foot>
      }
    >
      <ScrollView contentContainerStyle={styles.page}>
        <Shelf style={styles.head}>
          <View style={styles.fill}>
            <AppText kind="heading" tone="white">
              {t('referEarn.referYourFriendLabel')}
            </AppText>
            <AppText kind="strong" tone="white">
              {t('referEarn.earnUpto500Points')}
            </AppText>
          </View>
          <Picture name="ShareIcon" size={52} disc={84} />
        </Shelf>
        <View style={styles.cards}>
          <CardLayout onPress={() => navigate('referHistory', { data })} cardStyle={styles.card} cardItemStyle={styles.content}>
            <AppText kind="note" tone="inkSoft">
              {t('referEarn.availableCashPoint')}
            </AppText>
            <View style={styles.line}>
              <Icon family="FontAwesome" name="rupee" size={24} color={color.brandDark} />
              <AppText kind="heading" numberOfLines={1} adjustsFontSizeToFit style={styles.fill}>
                {data ? data.available_redeem_points : '…'}
              </AppText>
              <Icon name="chevron-right" color={color.brandDark} />
            </View>
          </CardLayout>
          <CardLayout
            onPress={() => (data ? void copyText(data.referral_code, t('label.tokenCopied')) : load.retry?.())}
            cardStyle={[styles.card, styles.coupon]}
            cardItemStyle={styles.content}
          >
            <AppText kind="note" tone="inkSoft">
              Referral Code
            </AppText>
            <View style={styles.line}>
              <AppText kind="heading" numberOfLines={1} adjustsFontSizeToFit style={styles.fill}>
                {hasFailed ? t('btn.tryAgain') : data?.referral_code}
              </AppText>
              <Icon name={hasFailed ? 'refresh' : 'content-copy'} size={22} color={color.brandDark} />
            </View>
          </CardLayout>
        </View>
        <ReferralSteps />
        <Button look="outline" title={t('referEarn.shareOnStatus').toUpperCase()} icon={whatsapp} onPress={share} style={styles.status} />
      </ScrollView>
    </Page>
  );
}

/**
 * The bottom padding of head and the negative top margin of cards belong together. The cards move
 * up by 40 into a padding of 50, which leaves 10 of it free below the heading. A larger overlap
 * without more padding would push the cards onto the text.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  foot: { flex: 1, minHeight: size.main, paddingHorizontal: space.xs },
  page: { paddingBottom: space.m },
  head: { flexDirection: 'row', alignItems: 'center', gap: space.s, paddingLeft: space.m, paddingRight: space.s, paddingBottom: 50 },
  // Overlaps the coloured area above.
  cards: { flexDirection: 'row', gap: space.s, marginTop: -40, marginHorizontal: space.s, marginBottom: space.s },
  card: { flex: 1, margin: 0 },
  coupon: { borderWidth: 1, borderStyle: 'dashed', borderColor: color.brandDark },
  content: { flexGrow: 1, justifyContent: 'flex-end', paddingVertical: space.s },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  status: { marginHorizontal: space.s, marginTop: space.xs },
});
