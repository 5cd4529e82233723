/** The maximum length of a file name on Android. Letters of Indian scripts take three bytes each. */
const MAX_BYTES = 255;

/** Shortens a long name, but keeps the date and the extension, which are needed to tell files apart and to open them. */
function shorten(name: string) {
  const [end = ''] = /(-on-[\w-]+)?\.\w+$/.exec(name) ?? [];
  const letters = [...name.slice(0, name.length - end.length)];
  while (new TextEncoder().encode(letters.join('') + end).length > MAX_BYTES) letters.pop();
  return letters.join('') + end;
}

/** Returns a file name that Android saves unchanged and that can't lead to another folder, whatever the service sends. */
export const safeName = (name: string) => shorten(name.replace(/[/\\:*?"<>|\0]/g, '_').replace(/^\.+/, '')) || 'file';

export const typeOf = (name: string) =>
  name.endsWith('.pdf') ? 'application/pdf' : 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet';
