import { getDocumentAsync } from 'expo-document-picker';
import { File } from 'expo-file-system';

export const excelTypes = ['application/vnd.ms-excel', 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet'];

export const documents = {
  /** Lets the user pick a file of these types. Returns its content as base64, or null if the user cancels. */
  async pick(types: string[]): Promise<string | null> {
    const { assets } = await getDocumentAsync({ type: types });
    const picked = assets?.[0];
    return picked ? new File(picked.uri).base64() : null;
  },
};
