import { useText } from '../../core/i18n';
import { Button } from '../Button';
import { NoData } from './NoData';
import { ActivityLoaderContent } from './Placeholders';
import type { Load } from './useLoad';

/** In the place of whatever could not be loaded; why has been told. Without `onRetry` the user lacks the right to see it. */
export function NotLoaded({ onRetry }: { onRetry?: () => void }) {
  const t = useText();
  return (
    <NoData image="pWarningIcon" text={t(onRetry ? 'message.notLoaded' : 'error.411')}>
      {onRetry && <Button title={t('btn.tryAgain')} icon={{ name: 'refresh' }} onPress={onRetry} />}
    </NoData>
  );
}

/** For choices that are on their way, or did not come. */
export const Awaited = ({ status, retry }: Load) => (status === 'failed' ? <NotLoaded onRetry={retry} /> : <ActivityLoaderContent />);
