import type { links as android } from './links';
import { phone } from './webPhone';

/** Replaces addresses that only phone apps can open by those of web pages. */
const inBrowser = (address: string) =>
  address
    .replace(/^market:\/\//, 'https://play.google.com/store/apps/')
    .replace(/^whatsapp:\/\//, 'https://api.whatsapp.com/')
    .replace(/^google\.navigation:q=([^&]*).*/, 'https://www.google.com/maps/dir/?api=1&destination=$1');

export const links: typeof android = {
  async open(address) {
    phone.note('open', address);
    const page = inBrowser(address);
    if (/^https?:/.test(page)) window.open(page, '_blank', 'noopener');
    else if (/^(tel|sms|mailto):/.test(page)) window.location.assign(page);
  },
  writeSms: (numbers, text) => links.open(`sms:${numbers}?body=${encodeURIComponent(text)}`),
  canOpen: async (address) => !address.startsWith('whatsapp:') || phone.installed.length > 0,
  async copy(text) {
    phone.note('copy', text);
    // Throws without HTTPS, where browsers have no clipboard.
    await navigator.clipboard.writeText(text);
  },
};
