/*
 * Tells the user that the service is down and offers two ways to reach support: a WhatsApp message
 * and a phone call. Both buttons are the same Contact component with a different picture and
 * handler. If WhatsApp cannot be opened, the fallback passed along with the link shows an error
 * message instead.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '../components/AppText';
import { Icon } from '../components/Icon';
import { PageScroller } from '../components/Page';
import { Picture } from '../components/Picture';
import { Press } from '../components/Press';
import { t, useText } from '../core/i18n';
import { openWhatsApp, supportCall } from '../core/Lib/links';
import { showSnackbarMessage } from '../core/messages';
import { settings } from '../core/settings';
import { color, radius, space } from '../core/theme';

/** Opens when the service reports that it is under maintenance. */
export default function Maintenance() {
  // This t shadows the imported one within the component and makes the texts follow the language.
  // The imported t serves writeToSupport, which runs outside rendering, where a hook cannot be
  // called.
  const t = useText();
  return (
    <PageScroller style={styles.page} contentContainerStyle={styles.content}>
      <Picture name="uMaintenanceIcon" size={110} disc={180} />
      <AppText kind="heading" align="center">
        {t('label.WeBeBackAsSoon')}
      </AppText>
      <AppText align="center">{t('label.WeSorryForTheInconvenience')}</AppText>
      <View style={styles.contacts}>
        <Contact title={t('label.whatsapp')} onPress={() => void writeToSupport()}>
          <Picture name="whatsappIcon" size={32} />
        </Contact>
        <Contact title={t('label.callUs')} onPress={() => void supportCall()}>
          <Icon name="call" size={32} color={color.brandDark} />
        </Contact>
      </View>
    </PageScroller>
  );
}

/**
 * The text must be encoded because it contains spaces and line breaks: "\n" becomes %0A. The
 * support number is put directly after +91, so the setting must not repeat the country code.
 */
const writeToSupport = () =>
  openWhatsApp(`whatsapp://send?text=${encodeURIComponent('Hello Quelmora\n\nMessage: ')}&phone=+91${settings.supportPhone}`, () =>
    showSnackbarMessage({ message: t('label.applicationNotInstalled'), isError: true }),
  );

/**
 * Both contacts have flex 1 in a row, so they share the width equally whatever the length of their
 * titles.
 */
const Contact = ({ title, onPress, children }: { title: string; onPress: () => void; children: ReactNode }) => (
  <Press onPress={onPress} style={styles.contact}>
    {children}
    <AppText kind="strong" align="center">
      {title}
    </AppText>
  </Press>
);

/**
 * With flexGrow the content fills the page and is centred when it is short, yet can still grow and
 * scroll on a small screen.
 */
const styles = StyleSheet.create({
  page: { backgroundColor: color.white },
  content: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: space.m, padding: space.l },
  contacts: { alignSelf: 'stretch', flexDirection: 'row', gap: space.s, marginTop: space.m },
  contact: {
    flex: 1,
    minHeight: 90,
    padding: space.s,
    gap: space.xs,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: color.line,
    borderRadius: radius.card,
  },
});
