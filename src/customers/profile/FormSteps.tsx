/*
 * Draws three numbered circles joined by two lines and fills them up to the current step. With
 * `steps` at 2, circles 1 and 2 and the line between them are dark, while circle 3 and the line
 * before it stay white. Each line belongs to the circle after it, so the first circle has none.
 */
import { Fragment } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { color, radius, space } from '../../core/theme';

/** The progress through the three steps for a new customer: profile, billing, schedule. */
export const FormSteps = ({ steps }: { steps: 1 | 2 | 3 }) => (
  <View role="progressbar" aria-label={`${steps} / 3`} aria-valuenow={steps} aria-valuemin={1} aria-valuemax={3} style={styles.row}>
    {[1, 2, 3].map((step) => (
      <Fragment key={step}>
        {step > 1 && <View style={[styles.line, step <= steps && styles.done]} />}
        <View style={[styles.step, step <= steps && styles.done]}>
          <AppText kind="strong" tone={step <= steps ? 'white' : 'ink'}>
            {step}
          </AppText>
        </View>
      </Fragment>
    ))}
  </View>
);

/**
 * `done` sets only the background, so it must come after `line` or `step` in a style array to win.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', marginTop: space.m },
  line: { width: 60, height: 4, backgroundColor: color.white },
  step: {
    width: 36,
    height: 36,
    borderRadius: radius.round,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: color.white,
  },
  done: { backgroundColor: color.brandDark },
});
