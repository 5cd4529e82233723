/*
 * Draws the number of SMS left, once in a round badge and once as text, and adds the expiry date
 * if there is one. It keeps no state and loads nothing, so the caller supplies both values.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '../components/AppText';
import { Icon } from '../components/Icon';
import { Shelf } from '../components/Shelf';
import { useText } from '../core/i18n';
import { dateHFormat } from '../core/Lib/dates';
import { isEmpty } from '../core/Lib/values';
import { useBrand } from '../core/side';
import { color, radius, space } from '../core/theme';

/** How many SMS are left, and until when. */
export function SmsCredit({ remaining, expiredOn }: { remaining: number | string; expiredOn?: string | null }) {
  const t = useText();
  // The badge is hidden from screen readers because the title below tells the same number.
  // `useBrand` is called within the JSX, so this part must not become conditional, or the order of
  // hooks would change.
  return (
    <Shelf style={styles.shelf}>
      <View aria-hidden style={styles.badge}>
        <Icon family="MaterialCommunityIcons" name="email-outline" size={34} color={useBrand()} />
        <AppText kind="strong">{remaining}</AppText>
      </View>
      <AppText kind="title" tone="white">
        {t('label.remainingSMS')} ({remaining})
      </AppText>
      {!isEmpty(expiredOn) && (
        <AppText kind="strong" tone="white">
          {t('label.expiredOn')}: {dateHFormat(expiredOn)}
        </AppText>
      )}
    </Shelf>
  );
}

/**
 * The badge is a circle only while its width and height are equal.
 */
const styles = StyleSheet.create({
  shelf: { padding: space.m, paddingTop: space.s, alignItems: 'center', gap: space.xs },
  badge: {
    width: 96,
    height: 96,
    borderRadius: radius.round,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: color.white,
  },
});
