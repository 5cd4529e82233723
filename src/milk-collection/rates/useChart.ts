import { useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import { LongTitle } from '../../components/LongTitle';
import { useLoad } from '../../components/list/useLoad';
import { t, useText } from '../../core/i18n';
import { showSnackbarMessage } from '../../core/messages';
import type { ScreenProps } from '../../core/routes';
import type { ChartType, RateChartRow } from '../../core/slices/milkCollection/mcRates';
import { useAppSelector } from '../../core/store';
import { getMcRates, updateSnfFatRate } from '../mcRateActions';

/** Letters of any language that fit beside the arrow on a small phone. */
const LINE = 26;

/** The stored chart for one kind of milk, which also names the screen. Until it is known there is none, only how its load stands. */
export function useChart({ milkType, title }: ScreenProps<'rateChartPrepare'>['route']['params']) {
  const t = useText();
  const navigation = useNavigation();
  const shown = t(`header.${title}`);
  useEffect(() => navigation.setOptions({ title: shown, headerTitle: shown.length > LINE ? LongTitle : undefined }), [navigation, shown]);
  const rates = useAppSelector(({ milkCollection }) => milkCollection.mcRates);
  const isKnown = rates.isKnown[milkType];
  const load = useLoad(() => getMcRates(true), !isKnown);
  return { load, chart: isKnown ? rates[milkType === 'cm' ? 'cmFatSnfRates' : 'bmFatSnfRates'] : undefined };
}

/** Puts these rows in the place of the whole chart. Resolves to whether that went well. */
export async function saveChart(data: RateChartRow[], milkType: ChartType) {
  const { success } = await updateSnfFatRate({ data, milkType });
  if (!success) return false;
  await getMcRates();
  showSnackbarMessage({ message: t('collection.message.rateUpdated'), delay: 200 });
  return true;
}
