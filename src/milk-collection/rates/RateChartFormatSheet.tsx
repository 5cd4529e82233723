import { OptionsSheet } from '../../components/window/OptionsSheet';
import { t, useText } from '../../core/i18n';
import { openLink } from '../../core/Lib/links';
import { showSnackbarMessage } from '../../core/messages';
import type { ChartType } from '../../core/slices/milkCollection/mcRates';
import { documents, excelTypes } from '../../platform/documents';
import { downloadSampleFile, getMcRates, resetChart, uploadRateExcel } from '../mcRateActions';
import { CHART_FORMAT_TYPES, type ChartFormat } from './rateChart';

type Props = {
  visible: boolean;
  onClose: () => void;
  milkType: ChartType;
  setChartFormat: (format: ChartFormat) => void;
  /** Called when the service has saved another chart, or may have. The chart that the user is preparing must not overwrite it. */
  onStored: () => void;
};

/** The options to choose the chart's format, and to upload, download or reset the whole chart. */
export function RateChartFormatSheet({ visible, onClose, milkType, setChartFormat, onStored }: Props) {
  const t = useText();
  return (
    <OptionsSheet
      visible={visible}
      onClose={onClose}
      title="Rate Chart Format"
      height={0.65}
      options={[
        { title: t(CHART_FORMAT_TYPES.perPoint), onPress: () => setChartFormat('perPoint') },
        { title: t(CHART_FORMAT_TYPES.setPerKG), onPress: () => setChartFormat('setPerKG') },
        { title: t(CHART_FORMAT_TYPES.upload), onPress: () => void upload(milkType, onStored) },
        { title: t(CHART_FORMAT_TYPES.download), onPress: () => void download(milkType) },
        { title: t(CHART_FORMAT_TYPES.resetChrt), onPress: () => void reset(milkType, onStored) },
      ]}
    />
  );
}

const showMessage = (message: string, isError = false) => showSnackbarMessage({ message, isError, delay: 200 });

async function upload(milkType: ChartType, onStored: () => void) {
  const file = await documents.pick(excelTypes).catch((failure: Error) => showMessage(failure.message, true));
  if (!file) return;
  // The service reads the file's content, so its name doesn't matter.
  const { success, mayHaveArrived } = await uploadRateExcel({ file, milkType, fileName: 'fat_snf.xlsx' });
  if (success || mayHaveArrived) onStored();
  if (success) showMessage(t('collection.message.rateUpdated'));
}

async function download(milkType: ChartType) {
  const { url } = await downloadSampleFile(milkType);
  if (url) await openLink(url, 'Something went wrong');
}

async function reset(milkType: ChartType, onStored: () => void) {
  const { success, mayHaveArrived } = await resetChart(milkType);
  if (success || mayHaveArrived) onStored();
  if (!success) return;
  await getMcRates();
  showMessage('Rate Chart Reset');
}
