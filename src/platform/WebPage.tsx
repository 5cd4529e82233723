import { WebView } from 'react-native-webview';

export interface WebPageProps {
  address: string;
  onLoad: () => void;
  /** Called if there is no connection, or if Android has stopped the page to free memory. A browser never calls it. */
  onFail: () => void;
}

export const WebPage = ({ address, onLoad, onFail }: WebPageProps) => (
  <WebView source={{ uri: address }} onLoad={onLoad} onError={onFail} onRenderProcessGone={onFail} />
);
