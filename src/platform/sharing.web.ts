import type { sharing as android } from './sharing';
import { phone } from './webPhone';

/** Reads the file to share. It gets an extension if it has none, since browsers can't share it otherwise. */
async function read(address: string, name: string) {
  const blob = await (await fetch(address)).blob();
  return new File([blob], /\.\w+$/.test(name) ? name : `${name}.${blob.type.split('/').pop()}`, { type: blob.type });
}

const save = (href: string, download: string) => Object.assign(document.createElement('a'), { href, download }).click();

export const sharing: typeof android = {
  async open({ text, file, fileName = 'file' }) {
    phone.note('share', { text, file, fileName });
    if (!navigator.share) {
      if (file) save(file, fileName);
      return false;
    }
    await navigator.share({ text, files: file ? [await read(file, fileName)] : undefined });
    return true;
  },
  /** A link can open the chat, but not attach a file. So the file is saved, for the user to attach. */
  async toWhatsApp(app, { text = '', file, fileName = 'file' }, number = '') {
    phone.note('whatsapp', { app, number, text, file });
    if (file) save(file, fileName);
    window.open(`https://wa.me/${number}?text=${encodeURIComponent(text)}`, '_blank', 'noopener');
  },
  isInstalled: async (app) => phone.installed.includes(app),
};
