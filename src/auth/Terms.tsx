/*
 * Shows the privacy policy, found under the configured policy address, in a web view.
 */
import { CommonWebView } from '../components/CommonWebView';
import { settings } from '../core/settings';

export default function Terms() {
  return <CommonWebView url={`${settings.policyUrl}/public/policy/OQ/privacy-policy`} />;
}
