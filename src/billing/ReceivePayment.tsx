import { AppText, littleLarger } from '../components/AppText';
import { Press } from '../components/Press';
import { useText } from '../core/i18n';
import { size, space } from '../core/theme';

/** A link that opens the payment form. The screen renders the form itself, since a row with the link may disappear while the user types. */
export function ReceivePayment({ about, onPress }: { about?: string; onPress: () => void }) {
  const t = useText();
  return (
    <Press
      accessibilityLabel={about ? `${t('btn.receiveCash')}: ${about}` : t('btn.receiveCash')}
      onPress={onPress}
      hitSlop={{ left: space.s, right: space.l }}
      style={{ minHeight: size.touch, justifyContent: 'center' }}
    >
      <AppText tone="brandDark" maxFontSizeMultiplier={littleLarger} style={{ fontWeight: '700' }}>
        {t('btn.receiveCash')}
      </AppText>
    </Press>
  );
}
