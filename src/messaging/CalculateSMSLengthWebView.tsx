import { CommonWebView } from '../components/CommonWebView';
import { settings } from '../core/settings';

/** Explains how many characters fit into one SMS. */
export default function CalculateSMSLengthWebView() {
  return <CommonWebView url={`${settings.apiUrl}/sms-length-rule?no_header=y`} />;
}
