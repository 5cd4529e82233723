/*
 * Edits a customer's personal details and serves three cases: creating a customer, returning to
 * step one of a new customer, and changing an existing one. The id decides between creating and
 * updating, and `isStep` decides whether saving leads to the billing step or back. Fields that
 * have no text input, such as the coordinates, the new photo and the self-assignment, are set with
 * `setValue` and watched so that the page shows them. A contact import and the map fill in several
 * fields at once.
 */
import { useState } from 'react';
import { useForm, useWatch } from 'react-hook-form';
import { StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { Button } from '../../components/Button';
import { CheckBoxInput } from '../../components/form/CheckBoxInput';
import { FormPage } from '../../components/form/FormPage';
import { PhotoPicker } from '../../components/form/PhotoPicker';
import { RenderFormInputField } from '../../components/form/RenderFormInputField';
import { useInitialValues } from '../../components/form/useInitialValues';
import { maxLength, mobileNumber, nameRules, required } from '../../components/form/validators';
import { GMapModal } from '../../components/map/GMapModal';
import { useLeave } from '../../components/useLeave';
import { useText } from '../../core/i18n';
import { isOnMap } from '../../core/Lib/links';
import { showSnackbarMessage } from '../../core/messages';
import { Permission } from '../../core/Permission';
import type { ScreenProps } from '../../core/routes';
import { ImportContact } from '../contacts/ImportContact';
import { NO_MOBILE_NUMBER } from '../customer';
import { createCustomerAction, type NewCustomer, showCustomer, updateCustomerAction } from '../customerActions';
import { FormSteps } from './FormSteps';

/**
 * Starts a new customer and also underlies the loaded values, so a field that a loaded customer
 * does not supply falls back to what stands here. Null coordinates mean that no place is chosen.
 */
const blank: NewCustomer = {
  name: '',
  mobile_no: '',
  address: '',
  latitude: null,
  longitude: null,
  description: '',
  avatar: '',
  assign_me: false,
};

/** A customer's personal details. Without an id, the form creates a customer, which is the first of three steps. */
export default function V2CustomerProfileForm({ route }: ScreenProps<'v2CustomerProfileForm'>) {
  const t = useText();
  // The form can be opened without any parameters, which is how a new customer starts.
  const { id, forNewCust } = route.params ?? {};
  // No id means step one of a new customer. An id with `forNewCust` means the same step visited
  // again, and an id alone means an ordinary edit.
  const isStep = forNewCust || id === undefined;
  const { goBack, replace } = useLeave();
  const { control, handleSubmit, reset, setValue } = useForm({ defaultValues: blank });
  // `setValue` alone would not render the page again, so the values shown outside text inputs are
  // watched. Longitude is not among them because it is always set and cleared together with
  // latitude.
  const [mobileNo, latitude, address, avatar, assignMe] = useWatch({
    control,
    name: ['mobile_no', 'latitude', 'address', 'avatar', 'assign_me'],
  });
  // Having no mobile number is stored as a special number in the field itself, so a loaded
  // customer with that number shows the box ticked and the input locked. Ticking validates at
  // once, which removes an earlier error; unticking empties the field without complaining yet that
  // it is required.
  const hasNoMobile = mobileNo === NO_MOBILE_NUMBER;
  // The stored photo's address, used for display only. It is kept apart from the form's `avatar`,
  // which holds a newly picked image and is shown in preference, so the address is not sent back
  // as if it were a new photo.
  const [photo, setPhoto] = useState('');
  // With no id there is nothing to load, so saving is possible from the start. Otherwise it waits,
  // or blank fields could overwrite the stored ones.
  const [isLoaded, setLoaded] = useState(id === undefined);
  const [isMapOpen, setMapOpen] = useState(false);

  useInitialValues(id !== undefined && (() => showCustomer({ id, forNewCust })), ({ customer }) => {
    const { name, mobile_no, address, latitude, longitude, description } = customer;
    // The order of the spreads matters: blank values first, then the coordinates only if the
    // customer is on the map, so that they otherwise stay null and the box unticked. A missing
    // description becomes empty text for the input.
    reset({ ...blank, ...(isOnMap(customer) && { latitude, longitude }), name, mobile_no, address, description: description ?? '' });
    setPhoto(customer.avatar_url);
    setLoaded(true);
  });

  // Takes `assign_me` out of the fields, since it belongs to creation alone and must not go along
  // with an update.
  async function save({ assign_me, ...fields }: NewCustomer) {
    if (id === undefined) {
      const { customer, message } = await createCustomerAction({ ...fields, assign_me });
      if (!customer) return;
      showSnackbarMessage({ message, delay: 200 });
      // The new id goes to the billing step, and with it the mark for a first visit, which an
      // update of the same customer does not pass.
      return replace('v2CustomerBillingDetail', { id: customer.id, forNewCust: true, isNewCusVisitFirstTime: true });
    }
    const { success, message } = await updateCustomerAction(id, { ...fields, for_new_cust: isStep });
    if (!success) return;
    showSnackbarMessage({ message, delay: 1000 });
    if (isStep) replace('v2CustomerBillingDetail', { id, forNewCust: true });
    else goBack();
  }

  // An unticked box only opens the map and stays unticked until a place is picked, so closing the
  // map changes nothing. A ticked box clears both coordinates but keeps the address text. The
  // comparison with null matters because a latitude of 0 is a real place.
  function toggleMap() {
    if (latitude === null) return setMapOpen(true);
    setValue('latitude', null);
    setValue('longitude', null);
  }

  return (
    <FormPage
      top={
        <View>
          <PhotoPicker
            uri={avatar || photo}
            icon={{ family: 'FontAwesome5', name: 'user-tie' }}
            onPick={(dataUri) => setValue('avatar', dataUri)}
            onFail={(message) => showSnackbarMessage({ message, isError: true, delay: 200 })}
          />
          {isStep && <FormSteps steps={1} />}
        </View>
      }
      footer={<Button title={t('btn.saveAndContinue')} busyTitle={t('btn.submitting')} disabled={!isLoaded} onPress={handleSubmit(save)} />}
    >
      <RenderFormInputField
        control={control}
        name="name"
        label={t('label.name')}
        placeholder={t('label.name')}
        required
        rules={nameRules}
        autoCapitalize="words"
        end={
          <ImportContact
            setContact={({ name, phone }) => {
              setValue('name', name, { shouldValidate: true });
              // An imported number also replaces the special one for a missing mobile, which
              // unticks that box. Validating here shows at once whether the contact's number fits
              // the rules.
              setValue('mobile_no', phone, { shouldValidate: true });
            }}
          />
        }
      />
      <RenderFormInputField
        control={control}
        name="mobile_no"
        label={t('label.mobno')}
        placeholder={t('label.mobno')}
        required
        rules={[required, mobileNumber]}
        isPhone
        editable={!hasNoMobile}
      />
      <CheckBoxInput
        title={t('collection.label.dontHaveMobileNumber')}
        checked={hasNoMobile}
        onPress={() => setValue('mobile_no', hasNoMobile ? '' : NO_MOBILE_NUMBER, { shouldValidate: !hasNoMobile })}
      />
      <CheckBoxInput title={t('label.setOnMap')} checked={latitude !== null} onPress={toggleMap} />
      <RenderFormInputField
        control={control}
        name="address"
        label={t('customer.address')}
        placeholder={t('customer.address')}
        required
        rules={[required, maxLength(100)]}
        maxLength={100}
        autoCapitalize="words"
      />
      <RenderFormInputField
        control={control}
        name="description"
        label={t('label.description')}
        placeholder={t('label.description')}
        optional
        rules={[maxLength(500)]}
        maxLength={500}
        autoCapitalize="words"
        multiline
      />
      {id === undefined && !Permission.isMilkman() && (
        <CheckBoxInput title={t('label.assignMe')} checked={assignMe} onPress={() => setValue('assign_me', !assignMe)} />
      )}
      <AppText kind="note" tone="inkSoft" style={styles.note}>
        *{t('message.note')} : {t('message.completeAll3StepsCustomer')}
      </AppText>
      <GMapModal
        visible={isMapOpen}
        handleModal={setMapOpen}
        address={address}
        setAddress={(place) => {
          setValue('latitude', place.latitude);
          setValue('longitude', place.longitude);
          // The map's address replaces what was typed, and is checked at once since it may break a
          // rule such as the limit of 100 characters.
          setValue('address', place.mapAddress, { shouldValidate: true });
          setMapOpen(false);
        }}
      />
    </FormPage>
  );
}

const styles = StyleSheet.create({ note: { marginTop: 10 } });
