/*
 * Picks a file in a browser and returns its content as base64.
 */
import { getDocumentAsync } from 'expo-document-picker';
import type { documents as android } from './documents';

export const excelTypes = ['.xls', '.xlsx'];

export const documents: typeof android = {
  async pick(types) {
    const { assets } = await getDocumentAsync({ type: types, base64: true });
    // Removes the prefix of a data address: "data:text/plain;base64,QUJD" becomes "QUJD".
    return assets?.[0]?.base64?.replace(/^data:[^,]*,/, '') ?? null;
  },
};
