/*
 * Shows the page in a frame, with the same properties as on a phone.
 */
import type { WebPageProps } from './WebPage';

export const WebPage = ({ address, onLoad }: WebPageProps) => (
  <iframe src={address} title="Web page" onLoad={onLoad} style={{ flex: 1, border: 0 }} />
);
