import { safeName } from './fileNames';
import type { files as android } from './files';
import { phone } from './webPhone';

export const files: typeof android = {
  async download(address, wanted, to) {
    const name = safeName(wanted);
    const response = await fetch(address);
    if (!response.ok) throw new Error(`Download failed (${response.status})`);
    const uri = URL.createObjectURL(await response.blob());
    // The browser keeps the file in memory until then. By that time it has been saved, printed or shared.
    setTimeout(() => URL.revokeObjectURL(uri), 60_000);
    phone.note('download', { name, to });
    if (to === 'downloads') Object.assign(document.createElement('a'), { href: uri, download: name }).click();
    return { uri, path: `Download/${name}` };
  },
  async printPdf(uri) {
    phone.note('print', uri);
    // Remove the frame of the previous file only now, since its print dialog may have been open for long.
    document.getElementById('printed')?.remove();
    const frame = Object.assign(document.createElement('iframe'), { id: 'printed', src: uri });
    // A frame that is not displayed prints nothing.
    frame.style.cssText = 'position: absolute; visibility: hidden; width: 0; height: 0';
    frame.onload = () => frame.contentWindow?.print();
    document.body.append(frame);
  },
};
