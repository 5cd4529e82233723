/*
 * Offers five ways to get help from one speed dial: changing the language, the contact page, a
 * phone call, WhatsApp and the help videos. Mounting the component also starts a check in storage,
 * which may open the language window without a tap. The menu doesn't wait for this check, and the
 * effect has an empty dependency list, so a new render doesn't repeat it.
 */
import { useEffect } from 'react';
import { SpeedDial } from '../components/window/SpeedDial';
import { useText } from '../core/i18n';
import { openLink, openWhatsApp, supportCall } from '../core/Lib/links';
import { openLanguageModal } from '../core/language';
import { showAlert } from '../core/messages';
import { settings } from '../core/settings';
import { store } from '../core/store';
import { storage } from '../platform/storage';

const ASKED_FOR_LANGUAGE = '@isFirstTimeLangModel';

/** The help menu of the screens before the sign-in. On a new installation, it also asks for the language, once. */
export function HelpFab() {
  const t = useText();
  useEffect(() => void askForLanguageOnce(), []);
  return (
    <SpeedDial
      label="Help"
      name="question-mark"
      actions={[
        { title: t('fab.changeLanguage'), icon: { family: 'Entypo', name: 'language' }, tint: '#3b5999', onPress: openLanguageModal },
        { title: t('fab.emailUs'), icon: { name: 'email' }, tint: '#e85342', onPress: () => openLink(settings.contactPage) },
        { title: t('fab.callUs'), icon: { name: 'call' }, tint: '#3b5999', onPress: supportCall },
        { title: t('fab.whatsapp'), icon: { family: 'FontAwesome', name: 'whatsapp' }, tint: '#33ae10', onPress: writeToSupport },
        {
          title: t('fab.helpVideo'),
          icon: { family: 'FontAwesome', name: 'play-circle' },
          tint: '#e85342',
          onPress: () => openLink(settings.helpVideosPage),
        },
      ]}
    />
  );
}

async function askForLanguageOnce() {
  try {
    // Any stored value counts as asked, since the test is for null and not for 'true'.
    if ((await storage.get(ASKED_FOR_LANGUAGE)) !== null) return;
  } catch {
    // If the storage can't be read, the user isn't asked. Otherwise, a broken storage would bring
    // up the window at every mount.
    return;
  }
  openLanguageModal();
  // Records that the window was opened, not that a language was picked, so closing it without a
  // choice also counts. If the write fails, the error is dropped and the question comes again at
  // the next mount.
  await storage.set(ASKED_FOR_LANGUAGE, 'true').catch(() => undefined);
}

function writeToSupport() {
  // Nobody may be signed in here, so a missing name or number becomes an empty text instead of the
  // word "undefined" in the message.
  const { name = '', mobileNo = '' } = store.getState().user.user;
  const text = `Hello Quelmora\nMy Name and mobile number is ${name}, ${mobileNo}\n\nMessage: `;
  const link = `whatsapp://send?text=${text}&phone=+91${settings.supportPhone}`;
  void openWhatsApp(link, () => showAlert({ title: 'application not installed' }));
}
