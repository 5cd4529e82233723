import { CommonWebView } from '../components/CommonWebView';
import { Tabs } from '../components/Tabs';
import { useText } from '../core/i18n';
import { settings } from '../core/settings';

/** The privacy policy, the terms and the refund policy, each as a web page. */
export default function PrivacyPolicies() {
  const t = useText();
  const pages = [
    [t('tabs.privacyPolicy'), `${settings.policyUrl}/public/policy/OQ/privacy-policy`],
    [t('tabs.termConditions'), `${settings.apiUrl}/terms-of-use?no_header=y`],
    [t('tabs.cancellation'), `${settings.apiUrl}/refund?no_header=y`],
  ] as const;
  return <Tabs allAtOnce tabs={pages.map(([title, url]) => ({ title, page: <CommonWebView url={url} /> }))} />;
}
