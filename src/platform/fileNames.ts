/** A name from the service must not lead out of the folder that it is saved in. */
export const safeName = (name: string) => name.replace(/[/\\\0]/g, '_').replace(/^\.+/, '') || 'file';

export const typeOf = (name: string) =>
  name.endsWith('.pdf') ? 'application/pdf' : 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet';
