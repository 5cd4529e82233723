/*
 * Shows the three ways to finish with a seller: skip, submit, or submit and go on to the next. The
 * buttons know nothing of the form and are not disabled by it. BuyMilkProduct turns their
 * callbacks into 'skip' and 'submit' events, and what happens to incomplete input is decided there
 * and not here.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { FootStrip } from '../../components/Page';
import { Press, type PressProps } from '../../components/Press';
import { useText } from '../../core/i18n';
import { useBrand } from '../../core/side';
import { color, radius, size, space } from '../../core/theme';

/**
 * `andNext` is the one difference between the two submit buttons: true asks for the next seller
 * after the purchase.
 */
type Props = { onSkip: () => void; onSubmit: (andNext: boolean) => void };

/** The buttons below the form. The most common one is white and at the right, under the thumb. */
export function SubmitBtns({ onSkip, onSubmit }: Props) {
  const t = useText();
  return (
    <FootStrip style={{ backgroundColor: useBrand() }}>
      <View style={styles.steps}>
        <Step title={t('collection.btn.skipAndNext')} onPress={onSkip} share={1} repeats />
        <Step title={t('btn.submitbtn')} onPress={() => onSubmit(false)} share={2} />
        <Step title={t('btn.submitAndNextBtn')} onPress={() => onSubmit(true)} share={2} isMain />
      </View>
    </FootStrip>
  );
}

/**
 * `repeats` is handed on to Press, and of the three buttons Skip alone sets it.
 */
type StepProps = Pick<PressProps, 'onPress' | 'repeats'> & { title: string; share: number; isMain?: boolean };

/**
 * `share` becomes the flex value, so the widths are 1 : 2 : 2. If 350 is left after padding and
 * gaps, the buttons get 70, 140 and 140. It comes last in the style list, so no other style can
 * override it.
 */
const Step = ({ title, share, isMain = false, ...press }: StepProps) => (
  <Press accessibilityLabel={title} {...press} style={[styles.step, isMain && styles.main, { flex: share }]}>
    <AppText kind="strong" tone={isMain ? 'milk' : 'white'} align="center">
      {title}
    </AppText>
  </Press>
);

/**
 * The main button keeps a border, in its own white. Without one it would lose the border's width
 * that the other two have.
 */
const styles = StyleSheet.create({
  steps: { flexDirection: 'row', gap: space.s, padding: space.s },
  step: {
    minHeight: size.main,
    paddingHorizontal: space.xs,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: radius.control,
    borderColor: 'rgba(255,255,255,0.6)',
  },
  main: { backgroundColor: color.white, borderColor: color.white },
});
