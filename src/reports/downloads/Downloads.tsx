/*
 * Lists prepared report files page by page, with their counts on top and a refresh countdown at
 * the foot. The first page also brings the counts, and these tell the rows and the countdown
 * whether files are still pending.
 */
import { useEffect, useState } from 'react';
import { List } from '../../components/list/List';
import { NoData } from '../../components/list/NoData';
import { ExpenseListContentLoader } from '../../components/list/Placeholders';
import { useList } from '../../components/list/useList';
import { Page } from '../../components/Page';
import { closeSnackbar, floating, showSnackbarMessage } from '../../core/messages';
import { type Counts, DownloadCounts } from './DownloadCounts';
import { DownloadRow } from './DownloadRow';
import { getDownloadAction } from './downloadActions';
import { RefreshCountdown } from './RefreshCountdown';

const welcome =
  'Track and download files easily! See download status and touch to download when ready. Contact us if you have any questions.';

/** The report files that the service prepares in the background, with a link to each one that is ready. */
export default function Downloads() {
  const [counts, setCounts] = useState<Counts>();
  // False before the first answer as well as for a count of 0.
  const hasPending = Boolean(counts?.pending);
  const list = useList(async (page) => {
    const result = await getDownloadAction({ page });
    // A failed result is passed on as it is, and the earlier counts stay.
    if (!result.success) return result;
    const { download_files, meta, pending, completed } = result.data;
    // Only the first page sets the counts, so scrolling on doesn't change them, but a reload of
    // that page does.
    if (page === 1) setCounts({ pending, completed });
    return { success: true, rows: download_files, nextPage: meta?.next_page };
  });

  useEffect(() => {
    // Leaving within 200 ms clears the timer, so the message doesn't appear on the next screen.
    const timer = setTimeout(() => showSnackbarMessage({ message: welcome }), 200);
    return () => {
      clearTimeout(timer);
      // The message doesn't belong on the next screen.
      const { snackbar } = floating.get();
      // Compares the text, so that a different message shown since then isn't closed.
      if (snackbar?.message === welcome) closeSnackbar(snackbar.id);
    };
  }, []);

  // Rows depend on `hasPending` as well as on their file, so it is also passed as `extraData`: the
  // list can then redraw them when only that changes.
  return (
    <Page foot={<RefreshCountdown hasPending={hasPending} onRefresh={list.refresh} />}>
      {counts && <DownloadCounts {...counts} />}
      <List
        list={list}
        data={list.rows}
        keyExtractor={({ id }) => String(id)}
        extraData={hasPending}
        renderItem={(file) => <DownloadRow file={file} hasPending={hasPending} />}
        waiting={<ExpenseListContentLoader />}
        empty={<NoData text="At present, there are no files available to download." />}
      />
    </Page>
  );
}
