import { apiGet } from '../../core/server/apiClient';
import { type ActionResult, backgroundCall, isAny, isList } from '../../core/server/serverCalls';
import type { PageAnswer } from '../../core/slices/rows';

/** A report file, which is ready or still being prepared. */
export type DownloadFile = {
  id: number;
  customer_name: string;
  req_type: string;
  completed: boolean;
  download_url: string;
  created_at: string;
  start_date: string | null;
  end_date: string | null;
  status_text: string;
};

const shape = {
  download_files: isList<DownloadFile>,
  meta: isAny<PageAnswer | undefined>,
  /** How many of all files are being prepared, and how many are ready. */
  pending: isAny<number>,
  completed: isAny<number>,
};
type Downloads = { download_files: DownloadFile[]; meta?: PageAnswer; pending: number; completed: number };

export const getDownloadAction = ({ page }: { page: number }): Promise<ActionResult<{ data: Downloads }>> =>
  backgroundCall(apiGet('/api/v1/download_files', { page }), shape);
