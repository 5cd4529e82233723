/*
 * Shows three numbered steps for signing in on a computer, below a picture. Only the first reacts
 * to a press: it copies the website's address, so the user can paste it somewhere else. The
 * component keeps no state and takes the address from `settings`.
 */
import { StyleSheet } from 'react-native';
import { AppText } from '../components/AppText';
import { CardLayout } from '../components/CardLayout';
import { Icon } from '../components/Icon';
import { PageScroller } from '../components/Page';
import { Picture } from '../components/Picture';
import { Press } from '../components/Press';
import { Shelf } from '../components/Shelf';
import { copyText } from '../core/Lib/links';
import { settings } from '../core/settings';
import { color, size, space } from '../core/theme';

/** Explains how the owner can use the website on a computer. */
export default function ComputerLogin() {
  // The first step builds its text twice, once to be seen and once for screen readers. Change both
  // together, or the two will differ.
  return (
    <PageScroller>
      <Shelf style={styles.head}>
        <Picture name="computerLoginIcon" size={90} disc={150} />
      </Shelf>
      <CardLayout cardItemStyle={styles.steps}>
        <Press accessibilityLabel={`1. Go to ${settings.website}`} onPress={() => copyText(settings.website, 'Copied')} style={styles.step}>
          <AppText kind="strong" tone="brandDark" align="center" style={styles.address}>
            {`1. Go to ${settings.website}`}
          </AppText>
          <Icon name="content-copy" size={20} color={color.brandDark} />
        </Press>
        <AppText kind="strong" align="center">
          2. Click on Login button
        </AppText>
        <AppText kind="strong" align="center">
          3. Login with your mobile number and password
        </AppText>
      </CardLayout>
    </PageScroller>
  );
}

/**
 * React Native doesn't shrink items by default. With `flexShrink` on the text, a long address
 * wraps within the row and leaves room for the copy icon.
 */
const styles = StyleSheet.create({
  head: { alignItems: 'center', padding: space.l },
  steps: { gap: space.m, paddingVertical: space.l },
  step: { minHeight: size.touch, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: space.s },
  address: { flexShrink: 1 },
});
