import { downloadAndPrint } from '../core/Lib/files';
import { shareFile } from '../core/Lib/shareFile';
import { showSnackbarMessage } from '../core/messages';
import type { ActionResult } from '../core/serverCalls';

/** The address of a file that the service makes at once, or why there is none. */
type MadeFile = Promise<ActionResult<{ url: string }>>;

async function told(file: MadeFile) {
  const answer = await file;
  if (!answer.success) showSnackbarMessage({ message: answer.message, isError: true, delay: 200 });
  return answer;
}

/** Opens, saves or prints a report. */
export async function getReport(file: MadeFile, how: Omit<Parameters<typeof downloadAndPrint>[0], 'url'>) {
  const { url } = await told(file);
  if (url) await downloadAndPrint({ url, ...how });
}

type Share = { getFile: () => MadeFile; fileName: string; mobileNo?: string; via: 'anyWhatsApp' | 'other' };

/** Sends a report as a file: straight to the customer's chat, or wherever the user likes. */
export const sharePdf = ({ getFile, ...how }: Share) =>
  shareFile({ ...how, text: 'Invoice', title: 'Invoice', getFile: () => told(getFile()) });
