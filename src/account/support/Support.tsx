/*
 * Offers three ways to reach support: WhatsApp, a phone call and a form on the same page. The
 * first two tiles of that kind go through reach, which either makes contact at once or first opens
 * a sheet to choose the recipient. The mail tile opens no mail app but moves the focus to the
 * message field. The form starts with what is known about the user, checks its fields before
 * sending, and leaves the screen only after a success.
 */
import { useState } from 'react';
import { useForm } from 'react-hook-form';
import { Keyboard, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { AppText } from '../../components/AppText';
import { Button } from '../../components/Button';
import { CardLayout } from '../../components/CardLayout';
import { RenderFormInputField } from '../../components/form/RenderFormInputField';
import { email, maxLength, minLength, mobileNumber, required } from '../../components/form/validators';
import { Icon } from '../../components/Icon';
import { Picture } from '../../components/Picture';
import { useLeave } from '../../components/useLeave';
import { useOpening } from '../../components/window/useOpening';
import { useText } from '../../core/i18n';
import { showSnackbarMessage } from '../../core/messages';
import { Permission } from '../../core/Permission';
import type { ScreenProps } from '../../core/routes';
import { useBrand, useBrandDark } from '../../core/side';
import { store } from '../../core/store';
import { color, radius, space } from '../../core/theme';
import { type Channel, contact } from './contact';
import { SupportOptionsSheet } from './SupportOptionsSheet';
import { type ContactForm, supportUsAction } from './supportActions';

/** Lets the user contact support by WhatsApp or phone, or with a form. */
export default function Support({ route }: ScreenProps<'support'>) {
  const t = useText();
  const brand = useBrand();
  const brandDark = useBrandDark();
  const { bottom } = useSafeAreaInsets();
  const { goBack } = useLeave();
  // Reads the user once, when the screen mounts, and does not subscribe to the store. The starting
  // values and the locks on the name and phone fields thus come from the same snapshot, and a
  // later change in the store cannot lock a field while the user types in it.
  const [user] = useState(() => store.getState().user.user);
  /** Asks delivery persons whom to contact, since they can also reach the owner of the dairy. */
  const recipients = useOpening<Channel>();
  // Missing values become null, the empty value that ContactForm allows. The route can bring a
  // prepared message, which the user may still edit. Name and phone number can be edited only if
  // the user record has none.
  const { control, handleSubmit, setFocus } = useForm<ContactForm>({
    defaultValues: { name: user.name ?? null, mobileNo: user.mobileNo ?? null, email: null, message: route.params?.message ?? null },
  });

  // If isMilkman() is true, the contact goes straight to the app's support. Otherwise the sheet
  // opens with the channel as its content, so that the later choice of a recipient still knows
  // whether to call or to write.
  const reach = (channel: Channel) => (Permission.isMilkman() ? contact(channel, 'applicationSupport') : recipients.open(channel));

  // handleSubmit runs this function only when all rules pass; otherwise nothing is sent.
  const send = handleSubmit(async (form) => {
    Keyboard.dismiss();
    const { success, message } = await supportUsAction(form);
    // The same message call serves both results, since supportUsAction also returns a text for a
    // failure; isError tells them apart.
    showSnackbarMessage({ message, isError: !success });
    // After a failure the screen stays open with the text still in the form, so the user can send
    // it again.
    if (success) goBack();
  });

  /** The width of the text in each of the three tiles. */
  const room = (useWindowDimensions().width - 100) / 3;
  // The title is both the visible text and the label of the card. Its room follows the window: at
  // a width of 400 it is (400 - 100) / 3 = 100 for each tile. A change to the number of tiles, or
  // to the space around them, has to reach that sum too.
  const tile = (title: string, picture: React.ReactElement, onPress: () => void) => (
    <CardLayout label={title} onPress={onPress} cardStyle={styles.tile} cardItemStyle={styles.tileContent}>
      {picture}
      <AppText kind="strong" room={room}>
        {title}
      </AppText>
    </CardLayout>
  );
  // The background of the scroll view continues the brand colour behind the head and the tiles.
  // The bottom inset is added inside the white panel, so the white reaches the edge of the screen
  // while the submit button stays above the inset.
  return (
    <>
      <ScrollView keyboardShouldPersistTaps="handled" style={{ backgroundColor: brand }} contentContainerStyle={styles.page}>
        <View style={styles.head}>
          <Picture name="supportIcon" size={60} disc={96} />
          <AppText tone="white" style={styles.heading}>
            {t('header.contactus')}
          </AppText>
        </View>
        <View style={styles.tiles}>
          {tile(t('label.whatsapp'), <Picture name="whatsappIcon" size={36} />, () => reach('whatsapp'))}
          {tile(t('label.mail'), <Picture name="gMailIcon" size={36} />, () => setFocus('message'))}
          {tile(t('label.calls'), <Icon name="call" size={36} color={brandDark} />, () => reach('call'))}
        </View>
        <View style={[styles.panel, { paddingBottom: bottom + space.m }]}>
          <AppText tone="inkSoft">{t('message.forAllEnquires')}</AppText>
          <RenderFormInputField
            control={control}
            name="name"
            rules={[required, maxLength(50)]}
            label={t('label.name')}
            required
            placeholder={t('label.typeYourName')}
            maxLength={250}
            autoCorrect={false}
            editable={!user.name}
          />
          <RenderFormInputField
            control={control}
            name="mobileNo"
            rules={[required, mobileNumber]}
            label={t('label.mobno')}
            required
            placeholder={t('label.typeYourMobileNumber')}
            isPhone
            editable={!user.mobileNo}
          />
          <RenderFormInputField
            control={control}
            name="email"
            rules={[email]}
            label={t('label.email')}
            optional
            placeholder={t('label.typeYourEmailId')}
            inputMode="email"
            autoCapitalize="none"
            maxLength={250}
            autoCorrect={false}
          />
          <RenderFormInputField
            control={control}
            name="message"
            rules={[required, minLength(20), maxLength(1000)]}
            label={t('label.messages')}
            required
            placeholder={t('label.message')}
            maxLength={1000}
            multiline
            numberOfLines={3}
            autoCapitalize="sentences"
          />
          <Button title={t('btn.submitbtn')} busyTitle={`${t('btn.submitting')}...`} onPress={send} style={styles.submit} />
        </View>
      </ScrollView>
      {recipients.render((window, channel) => (
        <SupportOptionsSheet {...window} onChoose={(recipient) => contact(channel, recipient)} />
      ))}
    </>
  );
}

/**
 * page and panel both have flexGrow, so on a tall screen the panel stretches to the bottom instead
 * of leaving a coloured strip under the form.
 */
const styles = StyleSheet.create({
  page: { flexGrow: 1 },
  head: { flexDirection: 'row', alignItems: 'center', gap: space.l, paddingHorizontal: space.l, paddingBottom: space.m },
  heading: { flex: 1, fontSize: 24, lineHeight: 34, fontWeight: '700' },
  tiles: { flexDirection: 'row', gap: space.s, paddingHorizontal: space.s },
  tile: { flex: 1, margin: 0 },
  tileContent: { paddingVertical: space.s, alignItems: 'center', gap: space.xs },
  panel: {
    flexGrow: 1,
    marginTop: space.m,
    padding: space.m,
    borderTopLeftRadius: radius.panel,
    borderTopRightRadius: radius.panel,
    backgroundColor: color.white,
  },
  submit: { marginTop: space.l },
});
