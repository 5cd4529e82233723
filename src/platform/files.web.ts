import { safeName } from './fileNames';
import type { files as android } from './files';
import { phone } from './webPhone';

export const files: typeof android = {
  async download(address, wanted, to) {
    const name = safeName(wanted);
    const response = await fetch(address);
    if (!response.ok) throw new Error(`Download failed (${response.status})`);
    const uri = URL.createObjectURL(await response.blob());
    phone.note('download', { name, to });
    if (to === 'downloads') Object.assign(document.createElement('a'), { href: uri, download: name }).click();
    return { uri, path: `Download/${name}` };
  },
  async printPdf(uri) {
    phone.note('print', uri);
    const frame = Object.assign(document.createElement('iframe'), { src: uri });
    // A frame that is not displayed prints nothing.
    frame.style.cssText = 'position: absolute; visibility: hidden; width: 0; height: 0';
    frame.onload = () => frame.contentWindow?.print();
    document.body.append(frame);
  },
};
