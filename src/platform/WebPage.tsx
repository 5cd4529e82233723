/*
 * Shows a web page; `onLoad` runs when loading ends, even with an error.
 */
import { WebView } from 'react-native-webview';

export interface WebPageProps {
  address: string;
  onLoad: () => void;
}

export const WebPage = ({ address, onLoad }: WebPageProps) => <WebView source={{ uri: address }} onLoadEnd={onLoad} />;
