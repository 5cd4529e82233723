import type { sharing as android } from './sharing';
import { phone } from './webPhone';

export const sharing: typeof android = {
  async open({ text, file, fileName = 'file' }) {
    phone.note('share', { text, file, fileName });
    if (!navigator.share) {
      if (file) Object.assign(document.createElement('a'), { href: file, download: fileName }).click();
      return false;
    }
    const blob = file && (await (await fetch(file)).blob());
    await navigator.share({ text, files: blob ? [new File([blob], fileName, { type: blob.type })] : undefined });
    return true;
  },
  async toWhatsApp(app, { text = '', file }, number = '') {
    phone.note('whatsapp', { app, number, text, file });
    window.open(`https://wa.me/${number}?text=${encodeURIComponent(text)}`, '_blank', 'noopener');
  },
  isInstalled: async (app) => phone.installed.includes(app),
};
