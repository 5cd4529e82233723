/** What Android's file system takes; an Indian letter has three. */
const MOST_BYTES = 255;

/** A long name loses letters before the time and the ending, or files of the same name couldn't be told apart, nor opened. */
function short(name: string) {
  const [end = ''] = /(-on-[\w-]+)?\.\w+$/.exec(name) ?? [];
  const letters = [...name.slice(0, name.length - end.length)];
  while (new TextEncoder().encode(letters.join('') + end).length > MOST_BYTES) letters.pop();
  return letters.join('') + end;
}

/** A name from the service must not lead out of the folder that it is saved in. */
export const safeName = (name: string) => short(name.replace(/[/\\\0]/g, '_').replace(/^\.+/, '')) || 'file';

export const typeOf = (name: string) =>
  name.endsWith('.pdf') ? 'application/pdf' : 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet';
