import { File, Paths } from 'expo-file-system';
import * as Print from 'expo-print';
import { Platform } from 'react-native';
import BlobUtil from 'react-native-blob-util';
import { safeName, typeOf } from './fileNames';

export interface SavedFile {
  /** For printing and sharing. */
  uri: string;
  /** Where the user finds it. */
  path: string;
}

export const files = {
  /**
   * Downloads a file to the app's cache. Except for `app`, saves it to the phone's Download folder too. `shared`: the file is about to be
   * shared, when a browser saves it anyway.
   */
  async download(address: string, wanted: string, to: 'app' | 'downloads' | 'shared'): Promise<SavedFile> {
    const name = safeName(wanted);
    // react-native-share can only share files from the app's cache. Android finds their type only if all special characters are encoded.
    const uri = Paths.cache.uri + encodeURIComponent(name).replaceAll("'", '%27');
    // The library refuses addresses with spaces or brackets. This encodes them, but not a second time.
    await File.downloadFileAsync(encodeURI(address).replaceAll('%25', '%'), new File(uri), { idempotent: true });
    if (to === 'app') return { uri, path: name };
    const source = decodeURIComponent(uri.replace('file://', ''));
    if (Number(Platform.Version) < 29) await copyToDownloads(source, name);
    // Newer phones let no app write to shared folders by path, but their media store saves to Download without a permission.
    else await BlobUtil.MediaCollection.copyToMediaStore({ name, parentFolder: '', mimeType: typeOf(name) }, 'Download', source);
    return { uri, path: `Download/${name}` };
  },
  printPdf: (uri: string) => Print.printAsync({ uri }),
};

/** For phones up to Android 9, where `copyToMediaStore` saves the content as "a%20b", beside an empty file "a b". */
async function copyToDownloads(source: string, name: string) {
  const path = `${BlobUtil.fs.dirs.LegacyDownloadDir}/${name}`;
  await BlobUtil.fs.cp(source, path);
  // Lists the file in the phone's Downloads app, with a notification that opens it. If the user has disabled that app, this fails.
  const entry = { title: name, description: name, mime: typeOf(name), path, showNotification: true };
  await BlobUtil.android.addCompleteDownload(entry).catch(() => undefined);
}
