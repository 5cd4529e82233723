import { apiGet } from '../../core/server/apiClient';
import { backgroundCall, isAny, isList } from '../../core/server/serverCalls';
import type { PageResponse } from '../../core/slices/rows';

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

export const getDownloadAction = ({ page }: { page: number }) =>
  backgroundCall(apiGet('/api/v1/download_files', { page }), {
    download_files: isList<DownloadFile>,
    meta: isAny<PageResponse | undefined>,
    /** How many of all files are being prepared, and how many are ready. */
    pending: isAny<number>,
    completed: isAny<number>,
  });
