/*
 * Connects the chart screens with the rates in the store. useChart reads one chart and loads it if
 * needed; saveChart writes one and then loads the rates again, so that the screens get the saved
 * rows through the store.
 */
import { useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import { titleOptions } from '../../components/LongTitle';
import { useLoad } from '../../components/list/useLoad';
import { t, useText } from '../../core/i18n';
import { showSnackbarMessage } from '../../core/messages';
import type { ScreenProps } from '../../core/routes';
import type { ChartType, RateChartRow } from '../../core/slices/milkCollection/mcRates';
import { useAppSelector } from '../../core/store';
import { getMcRates, updateSnfFatRate } from '../mcRateActions';

/** Returns the saved chart for one kind of milk, and sets the screen's title. Until it has loaded, `chart` is undefined. */
export function useChart({ milkType, title }: ScreenProps<'rateChartPrepare'>['route']['params']) {
  const t = useText();
  const navigation = useNavigation();
  const shown = t(`header.${title}`);
  // Changing the header updates the navigator, which must not happen while this component renders,
  // so it runs in an effect.
  useEffect(() => navigation.setOptions(titleOptions(shown)), [navigation, shown]);
  const rates = useAppSelector(({ milkCollection }) => milkCollection.mcRates);
  const isKnown = rates.isKnown[milkType];
  const load = useLoad(() => getMcRates(true), !isKnown);
  // An undefined chart means "not loaded", which differs from a loaded chart without rows.
  // RateChartPrepare relies on this to choose between the loading view and the grid.
  return { load, chart: isKnown ? rates[milkType === 'cm' ? 'cmFatSnfRates' : 'bmFatSnfRates'] : undefined };
}

/** Replaces the whole saved chart with these rows. */
export async function saveChart(data: RateChartRow[], milkType: ChartType) {
  const result = await updateSnfFatRate({ data, milkType });
  if (!result.success) return result;
  // Awaited so that the reload has ended when the caller continues. RateChartPrepare then drops
  // its calculated rows and falls back on the stored chart.
  await getMcRates();
  showSnackbarMessage({ message: t('collection.message.rateUpdated'), delay: 200 });
  return result;
}
