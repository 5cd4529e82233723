/*
 * Draws the numbered steps of a referral with arrows between them, and below them one question
 * whose answer unfolds. The texts come from translation keys, and the open state of the answer is
 * the only state. It is kept here, so the answer is closed again whenever the component is mounted
 * anew.
 */
import { Fragment, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { CardLayout } from '../../components/CardLayout';
import { Icon } from '../../components/Icon';
import { Press } from '../../components/Press';
import { useText } from '../../core/i18n';
import { color, radius, size, space } from '../../core/theme';

/**
 * The number on the screen comes from the place in this array and not from the key, so
 * 'referEarn.step4' appears as step 3. Each key also serves as the React key, so none may occur
 * twice.
 */
const steps = ['referEarn.step1', 'referEarn.step2', 'referEarn.step4'] as const;

/** Explains how to earn points with invitations, and what they are worth. */
export function ReferralSteps() {
  const t = useText();
  const [isOpen, setOpen] = useState(false);
  // An arrow stands before each step except the first, so three steps get two arrows and none
  // hangs below the last one. The answer is not merely hidden while closed: it is left out of the
  // tree and takes no space.
  return (
    <>
      <CardLayout cardStyle={styles.section} cardItemStyle={styles.steps}>
        {steps.map((step, index) => (
          <Fragment key={step}>
            {index > 0 && (
              <View style={styles.arrow}>
                <Icon name="arrow-downward" size={18} color={color.inkNote} />
              </View>
            )}
            <View style={styles.step}>
              <View style={styles.number}>
                <AppText kind="strong" tone="brandDark">
                  {index + 1}
                </AppText>
              </View>
              <AppText style={styles.fill}>{t(step)}</AppText>
            </View>
          </Fragment>
        ))}
      </CardLayout>
      <AppText kind="strong" style={styles.heading}>
        {t('referEarn.frequentlyAskedQuestions')}
      </AppText>
      <CardLayout cardStyle={styles.question} cardItemStyle={styles.answer}>
        <Press repeats aria-expanded={isOpen} onPress={() => setOpen(!isOpen)} style={styles.ask}>
          <AppText style={styles.fill}>{`Q. ${t('referEarn.question1')}`}</AppText>
          <Icon name={isOpen ? 'expand-less' : 'expand-more'} color={color.inkSoft} />
        </Press>
        {isOpen && <AppText tone="inkSoft" style={styles.text}>{`Ans. ${t('referEarn.answer1')}`}</AppText>}
      </CardLayout>
    </>
  );
}

/**
 * The arrow box is as wide as the number disc, 36, so each arrow is centred under the disc above
 * it. Change both widths together.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  section: { marginTop: 0 },
  steps: { paddingVertical: space.s },
  step: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  number: {
    width: 36,
    height: 36,
    borderRadius: radius.round,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: color.brandPale,
  },
  arrow: { width: 36, alignItems: 'center', paddingVertical: 2 },
  heading: { paddingHorizontal: space.s, paddingTop: space.xs },
  question: { marginVertical: 8 },
  answer: { paddingVertical: 0 },
  ask: { minHeight: size.touch, paddingVertical: space.xs, flexDirection: 'row', alignItems: 'center', gap: space.s },
  text: { paddingBottom: space.s },
});
