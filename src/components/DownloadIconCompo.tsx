import { navigate } from '../core/navigation';
import { HeaderButton } from './HeaderButton';

/** Opens the downloads. For the header of reports whose files the service prepares in the background. */
export const DownloadIconCompo = () => <HeaderButton icon="progress-download" caption="Download" onPress={() => navigate('downloads')} />;
