import { useText } from '../../core/i18n';
import { Button } from '../Button';
import { NoData } from './NoData';
import { ActivityLoaderContent } from './Placeholders';
import type { Load } from './useLoad';

/** Shown instead of data that failed to load. A message has said why. Without `onRetry`, the user lacks the right to see the data. */
export function NotLoaded({ onRetry }: { onRetry?: () => void }) {
  const t = useText();
  return (
    <NoData image="pWarningIcon" text={t(onRetry ? 'message.notLoaded' : 'error.411')}>
      {onRetry && <Button title={t('btn.tryAgain')} icon={{ name: 'refresh' }} onPress={onRetry} />}
    </NoData>
  );
}

/** A spinner while something loads, or `NotLoaded` if that failed. */
export const LoadingOrFailed = ({ status, retry }: Load) =>
  status === 'failed' ? <NotLoaded onRetry={retry} /> : <ActivityLoaderContent />;
