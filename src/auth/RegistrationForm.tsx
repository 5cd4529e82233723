/*
 * Collects the data of a new dairy account in a react-hook-form form. A valid submission goes to
 * `userRegistration`, and if that succeeds, `VerifyOTPModal` opens with the same values to finish
 * the work. The location has no text input: the map hands a position to `setAddress`, which looks
 * up the address and writes three form values. The choice between owner and customer isn't part of
 * the form values and just leads customers to their own app.
 */
import { useState } from 'react';
import { type Control, useForm } from 'react-hook-form';
import { Keyboard, StyleSheet } from 'react-native';
import { AppText } from '../components/AppText';
import { Button } from '../components/Button';
import { fabRoom } from '../components/Fab';
import { CheckBoxInput } from '../components/form/CheckBoxInput';
import { Choices } from '../components/form/Choices';
import { PickField } from '../components/form/Field';
import { RenderFormInputField } from '../components/form/RenderFormInputField';
import { minLength, nameRules, passwordRules, phoneNumber, required } from '../components/form/validators';
import { GMapModal } from '../components/map/GMapModal';
import { Press } from '../components/Press';
import { useOpening } from '../components/window/useOpening';
import { type Registration, userRegistration } from '../core/authActions';
import { getAddressByLatLng } from '../core/geocoding';
import { t, useText } from '../core/i18n';
import { openStorePage } from '../core/Lib/links';
import { showAlert, showSnackbarMessage } from '../core/messages';
import { navigate } from '../core/navigation';
import { settings } from '../core/settings';
import { size, space } from '../core/theme';
import type { Position } from '../platform/location';
import { VerifyOTPModal } from './VerifyOTPModal';

/**
 * The values of an untouched form. `satisfies` checks them against `Registration` but keeps null
 * as the type of the location fields, which stay null if the owner picks no place.
 */
const empty = {
  name: '',
  dairy_name: '',
  about_dairy: '',
  location: null,
  mobile_no: '',
  password: '',
  referral_code: '',
  latitude: null,
  longitude: null,
} satisfies Registration;

/**
 * Together with the field's `maxLength` of 12, this is meant for codes of 6 to 12 characters. The
 * array is created once, so each render passes the same rules.
 */
const referralRules = [minLength(6)];

/** Sends a code to the owner's phone. `VerifyOTPModal` then creates the account. */
export function RegistrationForm() {
  // Hides the imported `t` within this component, so that the texts come from the hook.
  // `offerCustomerApp` is no component and can't call a hook, so it uses the imported one.
  const t = useText();
  const map = useOpening();
  // Carries the submitted values to the code window, which needs them to send the registration
  // again and to sign in.
  const code = useOpening<Registration>();
  const { control, handleSubmit, setValue, watch } = useForm<Registration>({ defaultValues: empty });
  // These values change through `setValue` and have no registered input, so `watch` is what
  // renders the address and the map's starting point anew.
  const [latitude, longitude, location] = watch(['latitude', 'longitude', 'location']);

  // `handleSubmit` calls this function after all rules have passed. With an invalid field, nothing
  // is sent and the errors appear at the fields.
  const signUp = handleSubmit(async (values) => {
    Keyboard.dismiss();
    // On failure, the form stays as it is, so the owner can correct it and press the button again.
    if ((await userRegistration(values)).success) code.open(values);
  });

  async function setAddress(place: Position) {
    // The map stays open during the lookup and closes once there is an answer, whether or not an
    // address was found.
    const found = await getAddressByLatLng(place);
    map.close();
    setValue('latitude', place.latitude);
    setValue('longitude', place.longitude);
    // The coordinates are set before this check, so the picked point is kept even if no address
    // could be found for it.
    if (!found.success) return showSnackbarMessage({ message: found.error, isError: true, delay: 500 });
    const { label, street, city, district, stateCode, countryCode, postalCode } = found.data;
    // A ready label wins. Without one, the parts that exist are joined: street "Main Road", no
    // city, district "Pune", state "MH", country "IN" and code "411001" give "Main Road Pune MH IN
    // 411001". The filter prevents double spaces where a part is missing.
    setValue('location', label || [street, city, district, stateCode, countryCode, postalCode].filter(Boolean).join(' '));
  }

  return (
    <>
      <RenderFormInputField control={control} name="name" rules={nameRules} label={t('label.name')} required autoComplete="name" />
      <RenderFormInputField control={control} name="dairy_name" rules={nameRules} label={t('label.dairyName')} required />
      <PickField label={t('label.selectDairyLocation')} optional text={location ?? ''} onPress={() => map.open()} />
      <RenderFormInputField
        control={control}
        name="mobile_no"
        rules={[required, phoneNumber]}
        label={t('label.mobno')}
        required
        isPhone
        autoComplete="tel"
      />
      <RenderFormInputField
        control={control}
        name="password"
        rules={passwordRules}
        label={t('label.password')}
        required
        secureTextEntry
        autoComplete="new-password"
      />
      <Referral control={control} onNone={() => setValue('referral_code', '')} />
      <Choices
        label={`${t('label.milkman')} / ${t('label.buyuser')}`}
        data={[
          { id: 'owner', name: t('label.milkman') },
          { id: 'customer', name: t('label.buyuser') },
        ]}
        value="owner"
        onChange={(id) => id === 'customer' && offerCustomerApp()}
        style={styles.besideHelp}
      />
      <Button title={t('label.signup')} onPress={() => signUp()} style={styles.signUp} />
      <AppText kind="note" tone="inkSoft">
        {t('message.signup1')}
      </AppText>
      <Press onPress={() => navigate('terms')} style={styles.terms}>
        <AppText kind="note" tone="inkSoft">
          {t('message.signup4')}
        </AppText>
      </Press>

      {map.render(({ visible, onClose }) => (
        <GMapModal visible={visible} handleModal={onClose} setAddress={setAddress} latitude={latitude} longitude={longitude} />
      ))}
      {code.render(({ visible, onClose }, values) => (
        <VerifyOTPModal visible={visible} handleModal={onClose} values={values} />
      ))}
    </>
  );
}

/**
 * Shows the code field while the box is ticked. The tick is local state and isn't sent. What
 * counts for the registration is the text in `referral_code`.
 */
function Referral({ control, onNone }: { control: Control<Registration>; onNone: () => void }) {
  const [hasCode, setHasCode] = useState(false);
  return (
    <>
      <CheckBoxInput
        title="Do you have a referral code?"
        checked={hasCode}
        style={styles.referral}
        onPress={() => {
          // The form keeps the value of a field that is no longer rendered. Without this, a code
          // such as "ABC123" would still be sent after the owner has unticked the box.
          if (hasCode) onNone();
          setHasCode(!hasCode);
        }}
      />
      {hasCode && (
        <RenderFormInputField
          control={control}
          name="referral_code"
          rules={referralRules}
          label="Referral Code"
          autoCapitalize="characters"
          maxLength={12}
          boxStyle={styles.code}
        />
      )}
    </>
  );
}

/** Customers can't register here, since they have an app of their own. */
function offerCustomerApp() {
  // The choice that leads here has the fixed value 'owner', so cancelling needs no step to set it
  // back.
  showAlert({
    title: 'Information',
    message: 'Please download our customer app,\n\nThis app is for dairy owner to manage their dairy account',
    buttons: [
      { text: t('btn.cancel'), cancel: true },
      { text: t('btn.download'), onPress: () => openStorePage(settings.customerAppPackage) },
    ],
  });
}

const styles = StyleSheet.create({
  referral: { marginTop: space.s },
  code: { marginTop: space.s, marginBottom: space.l },
  // Leaves room for the help button, wherever the page is scrolled to.
  besideHelp: { marginRight: fabRoom - space.l },
  signUp: { marginVertical: space.l, marginHorizontal: fabRoom - space.l },
  terms: { minHeight: size.touch, paddingTop: space.xs, marginBottom: fabRoom - space.l },
});
