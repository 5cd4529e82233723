import { navigate } from '../core/navigation';
import { HeaderButton } from './HeaderButton';

/** In the header of a report whose files are prepared by the service: leads to where they arrive. */
export const DownloadIconCompo = () => <HeaderButton icon="progress-download" caption="Download" onPress={() => navigate('downloads')} />;
