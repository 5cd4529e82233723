/*
 * Loads the status changes of the order named in the route and draws them as rows in the order
 * they arrive. useList runs the loading and holds the rows, so this screen only chooses between
 * placeholder and rows.
 */
import { StyleSheet } from 'react-native';
import { useList } from '../../components/list/useList';
import { Page, PageScroller } from '../../components/Page';
import type { ScreenProps } from '../../core/routes';
import { color, space } from '../../core/theme';
import type { StatusChange } from './order';
import { getEstoreOnetimeOrderStatuses } from './orderActions';
import { EstoreOrderStatusContentLoader, StatusRow } from './StatusRow';

/** The status changes of an order. */
export default function EstoreOnetimeOrderStatusHistory({ route }: ScreenProps<'estoreOnetimeOrderStatusHistory'>) {
  const { status, rows } = useList<StatusChange>(
    async () => {
      // The route's params go to the request as they are, so their field names must match what it
      // expects.
      const result = await getEstoreOnetimeOrderStatuses(route.params);
      // useList wants the list under `rows`, so a success is repacked and a failure passed
      // through.
      return result.success ? { success: true, rows: result.orderStatuses } : result;
    },
    { goesBack: true },
  );
  // The last row is told so by its index: of three rows, the one with index 2. An empty history
  // leaves the page blank.
  return (
    <Page style={styles.page}>
      <PageScroller contentContainerStyle={styles.content}>
        {status === 'loading' ? (
          <EstoreOrderStatusContentLoader />
        ) : (
          rows.map((change, index) => <StatusRow key={change.id} change={change} isLast={index === rows.length - 1} />)
        )}
      </PageScroller>
    </Page>
  );
}

const styles = StyleSheet.create({
  page: { backgroundColor: color.white },
  content: { padding: space.m },
});
