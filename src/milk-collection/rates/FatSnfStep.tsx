/*
 * Lists the FAT and SNF ranges of a chart in two columns, where steps can be added at the end or
 * deleted. The lists belong to the parent: each column builds a new array from the one it was
 * given and passes it up, and the change shows once the parent renders with it. Both columns are
 * the same component, told apart by their type, and each has its own dialog for a new step.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { Icon } from '../../components/Icon';
import { IconButton } from '../../components/IconButton';
import { Press } from '../../components/Press';
import { useOpening } from '../../components/window/useOpening';
import { useText } from '../../core/i18n';
import { color, radius, shadow, size, space } from '../../core/theme';
import { FatSnfStepModal } from './FatSnfStepModal';
import type { ChartFormat, RateChartStep } from './rateChart';

type Props = {
  chartFormat: ChartFormat;
  fatSteps: RateChartStep[];
  snfSteps: RateChartStep[];
  /**
   * Receives the complete new list, not just the step that was added or removed. The same goes for
   * handleSnfStep.
   */
  handleFatStep: (steps: RateChartStep[]) => void;
  handleSnfStep: (steps: RateChartStep[]) => void;
};

/** The ranges of FAT and of SNF, side by side, each with its amount. */
export function FatSnfStep({ chartFormat, fatSteps, snfSteps, handleFatStep, handleSnfStep }: Props) {
  const t = useText();
  return (
    <View style={styles.columns}>
      <Steps title={t('collection.snfChart.fatSteps')} type="FAT" steps={fatSteps} onChange={handleFatStep} chartFormat={chartFormat} />
      <Steps title={t('collection.snfChart.snfSteps')} type="SNF" steps={snfSteps} onChange={handleSnfStep} chartFormat={chartFormat} />
    </View>
  );
}

/**
 * The props of one column. The type picks the limits and labels in the dialog, and it names the
 * column in the delete button's label.
 */
type StepsProps = {
  title: string;
  type: 'FAT' | 'SNF';
  steps: RateChartStep[];
  onChange: (steps: RateChartStep[]) => void;
  chartFormat: ChartFormat;
};

function Steps({ title, type, steps, onChange, chartFormat }: StepsProps) {
  const t = useText();
  // Each column has its own opening, so the FAT and SNF dialogs open independently. The dialog
  // gets the last step of the list, or undefined for an empty list, and that decides whether the
  // user may choose where the range starts.
  const form = useOpening();
  return (
    <View style={styles.column}>
      <Press accessibilityLabel={title} onPress={() => form.open()} style={styles.add}>
        <Icon name="add-circle" color={color.milk} />
        <AppText kind="strong" tone="milk" style={styles.shrink}>
          {title}
        </AppText>
      </Press>
      {steps.map((step) => {
        // The steps hold the text as typed, so it is evened out for display: '3' and '3.5' become
        // '3.0 -> 3.5'.
        const range = `${Number(step.fromValue).toFixed(1)} -> ${Number(step.toValue).toFixed(1)}`;
        // The start of a range can serve as the key because a new step starts above the end of the
        // last one, so no two steps share it. Deleting compares the objects themselves and leaves
        // the other steps as they are; removing one from the middle therefore leaves a gap between
        // its neighbours.
        return (
          <View key={step.fromValue} style={styles.step}>
            <View style={styles.figures}>
              <AppText style={styles.figure}>{range}</AppText>
              <AppText style={[styles.figure, styles.bold]}>{Number(step.rate).toFixed(2)}</AppText>
            </View>
            <IconButton
              label={`${t('btn.delete')}: ${type} ${range}`}
              name="delete"
              size={20}
              color={color.danger}
              onPress={() => onChange(steps.filter((one) => one !== step))}
              style={styles.bin}
            />
          </View>
        );
      })}
      {form.render((window) => (
        <FatSnfStepModal
          {...window}
          type={type}
          last={steps.at(-1)}
          chartFormat={chartFormat}
          onSubmit={(step) => onChange([...steps, step])}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  shrink: { flexShrink: 1 },
  bold: { fontWeight: '700' },
  columns: { flexDirection: 'row', gap: space.s, padding: space.s, paddingTop: space.xs },
  column: { flex: 1, alignSelf: 'flex-start', borderRadius: radius.card, backgroundColor: color.white, overflow: 'hidden', ...shadow.card },
  add: {
    minHeight: size.touch,
    paddingHorizontal: space.s,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.xs,
    backgroundColor: color.milkPale,
  },
  step: { minHeight: 44, paddingLeft: space.s, flexDirection: 'row', alignItems: 'center', borderTopWidth: 1, borderColor: color.hair },
  // Wraps a long amount below its range.
  figures: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', columnGap: space.s },
  figure: { fontSize: 14, lineHeight: 20, fontVariant: ['tabular-nums'] },
  bin: { width: 44, height: 44 },
});
