import { downloadAndPrint } from '../core/Lib/files';
import { shareFile } from '../core/Lib/shareFile';
import { showSnackbarMessage } from '../core/messages';
import type { ActionResult } from '../core/server/serverCalls';

/** The URL of a file that the service creates, or the reason why it could not. */
type CreatedFile = Promise<ActionResult<{ url: string }>>;

/** Waits for the file. If the service could not create it, shows the reason. */
async function awaitFile(file: CreatedFile) {
  const result = await file;
  if (!result.success) showSnackbarMessage({ message: result.message, isError: true, delay: 200 });
  return result;
}

/** Opens, saves or prints a report. */
export async function getReport(file: CreatedFile, how: Omit<Parameters<typeof downloadAndPrint>[0], 'url'>) {
  const { url } = await awaitFile(file);
  if (url) await downloadAndPrint({ url, ...how });
}

type Share = { getFile: () => CreatedFile; fileName: string; mobileNo?: string; via: 'anyWhatsApp' | 'other' };

/** Shares a report as a PDF, in the customer's chat or through the share sheet. The file stays in the phone's Download folder. */
export const shareReportPdf = ({ getFile, ...how }: Share) =>
  shareFile({ ...how, text: 'Invoice', title: 'Invoice', isKept: true, getFile: () => awaitFile(getFile()) });
