import { getDocumentAsync } from 'expo-document-picker';
import { File } from 'expo-file-system';

export const excelTypes = ['application/vnd.ms-excel', 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet'];

export const documents = {
  /** Lets the user pick a file of these types, and gives what is in it as base64; nothing when the user closes the chooser. */
  async pick(types: string[]): Promise<string | null> {
    const { assets } = await getDocumentAsync({ type: types });
    const picked = assets?.[0];
    return picked ? new File(picked.uri).base64() : null;
  },
};
