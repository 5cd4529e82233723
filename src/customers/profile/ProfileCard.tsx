/*
 * Shows who the customer is, above the rest of the profile. The photo is drawn in any case and
 * waits only for the customer to be present, while the details below it give way to a placeholder
 * during loading. Once there are details, they are split into two press areas: name, number and
 * address place a call, and the description opens in full.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { CardLayout } from '../../components/CardLayout';
import { Icon } from '../../components/Icon';
import { ProfileCardContentLoader } from '../../components/list/Placeholders';
import { Photo } from '../../components/Picture';
import { Press } from '../../components/Press';
import { Shelf } from '../../components/Shelf';
import { showAlert } from '../../core/messages';
import { navigate } from '../../core/navigation';
import { color, space } from '../../core/theme';
import { call } from '../CallButton';
import type { CustomerProfile } from '../customer';

/**
 * `isLoading` can be true while `customer` is present, as during a refresh; the placeholder then
 * replaces the details, but the photo still works.
 */
type Props = { customer?: CustomerProfile; isLoading: boolean };

/** A customer's photo and details. Pressing the photo opens the form, pressing the details calls the customer. */
export function ProfileCard({ customer, isLoading }: Props) {
  return (
    <>
      <Shelf behind={70} />
      <Press
        accessibilityLabel="Photo"
        disabled={!customer}
        onPress={() => customer && navigate('v2CustomerProfileForm', { id: customer.id })}
        style={styles.photo}
      >
        <Photo uri={customer?.avatar_url} side={110} />
      </Press>
      {isLoading || !customer ? (
        <CardLayout>
          <ProfileCardContentLoader />
        </CardLayout>
      ) : (
        <Details customer={customer} />
      )}
    </>
  );
}

/**
 * The description has its own press area outside the one that calls, so reading it cannot start a
 * call. Its row is cut after two lines, which is why the alert repeats the whole text. Without a
 * description the row is left out.
 */
function Details({ customer: { name, mobile_no, address, description } }: { customer: CustomerProfile }) {
  return (
    <CardLayout>
      <Press accessibilityLabel={`${name}: ${mobile_no}`} onPress={() => call(mobile_no)}>
        <AppText kind="title" align="center" style={styles.capital}>
          {name}
        </AppText>
        <Line icon="phone" text={mobile_no} />
        <Line icon="home" text={address} />
      </Press>
      {description && (
        <Press accessibilityLabel="Description" onPress={() => showAlert({ title: 'Description', message: description })}>
          <Line icon="info-outline" text={description} />
        </Press>
      )}
    </CardLayout>
  );
}

/**
 * `flex: 1` on the text makes it wrap within the space beside the icon.
 */
const Line = ({ icon, text }: { icon: string; text: string }) => (
  <View style={styles.line}>
    <Icon name={icon} size={22} color={color.brandDark} />
    <AppText numberOfLines={2} style={styles.text}>
      {text}
    </AppText>
  </View>
);

/**
 * `capitalize` changes only how the name is drawn, not the name itself.
 */
const styles = StyleSheet.create({
  photo: { alignSelf: 'center', marginTop: space.s },
  capital: { textTransform: 'capitalize' },
  line: { minHeight: 32, flexDirection: 'row', alignItems: 'center', gap: space.s },
  text: { flex: 1 },
});
