/*
 * Loads one sales group and shows its name, description, member counts and menu. The loaded detail
 * is the single source for the parts below it: `TopInfoCard` takes the counts, `GroupSteps` the
 * group, and `MembersWindow` the names. Pressing a count opens the window for that kind of member,
 * and both the window and the menu get `refresh` to load the detail again.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { AppText } from '../../components/AppText';
import { CardLayout } from '../../components/CardLayout';
import { ProfileCardContentLoader } from '../../components/list/Placeholders';
import { PullToRefresh } from '../../components/list/PullToRefresh';
import { useList } from '../../components/list/useList';
import { PageScroller } from '../../components/Page';
import { Picture } from '../../components/Picture';
import { Shelf } from '../../components/Shelf';
import { useOpening } from '../../components/window/useOpening';
import { useText } from '../../core/i18n';
import type { ScreenProps } from '../../core/routes';
import { space } from '../../core/theme';
import { type GroupDetail, getSalesGroupsDetail } from '../salesGroupActions';
import { GroupSteps } from './GroupSteps';
import { type MemberKind, MembersWindow } from './MembersWindow';
import { TopInfoCard } from './TopInfoCard';

/** A sales group with its members and its menu. */
export default function ShowGroupDetail({ route }: ScreenProps<'salesGroupDetail'>) {
  useText(); // Renders again when the language changes.
  const { salesGroupId } = route.params;
  // Holds which kind of member was pressed, and `render` below passes it on to the window as `of`.
  const members = useOpening<MemberKind>();

  // After a lost response, screens reload. This one must not, since the group may be gone.
  const [isDeleting, setDeleting] = useState(false);
  // `useList` works with rows, so the single detail is wrapped in an array of one. This gives the
  // screen the same loading, refreshing and failure handling as the lists.
  const { status, rows, refresh } = useList<GroupDetail>(
    async () => {
      const result = await getSalesGroupsDetail({ groupId: salesGroupId });
      return result.success ? { success: true, rows: [result.data] } : result;
    },
    { goesBack: true, wanted: !isDeleting, keepsRows: true },
  );
  // Undefined until the first load succeeds, so each use below has to allow for that. A press on a
  // count does nothing until then.
  const [detail] = rows;
  // On the first load `detail` is undefined, so only the placeholder shows and the pull spinner
  // stays off. On a later refresh both show, while the counts keep their values because
  // `TopInfoCard` doesn't look at `isLoading`.
  const isLoading = status === 'loading' || status === 'refreshing';

  return (
    <>
      <PageScroller refreshControl={<PullToRefresh refreshing={isLoading && detail !== undefined} onRefresh={refresh} />}>
        <Shelf behind={70} />
        <CardLayout cardStyle={styles.card} cardItemStyle={styles.content}>
          <Picture name="CustomersImg" size={38} disc={56} />
          {isLoading || !detail ? (
            <ProfileCardContentLoader />
          ) : (
            <>
              <AppText kind="strong" align="center" style={styles.text}>
                {detail.group.group_name}
              </AppText>
              <AppText tone="inkSoft" align="center" style={styles.text}>
                {detail.group.group_description}
              </AppText>
            </>
          )}
        </CardLayout>
        <TopInfoCard detail={detail} onPress={(of) => detail && members.open(of)} />
        <GroupSteps salesGroupId={salesGroupId} group={detail?.group} reload={refresh} onDeleting={setDeleting} />
      </PageScroller>
      {members.render(
        (window, of) => detail && <MembersWindow {...window} of={of} detail={detail} isLoading={isLoading} reload={refresh} />,
      )}
    </>
  );
}

const styles = StyleSheet.create({
  card: { marginTop: space.l },
  content: { alignItems: 'center' },
  // Breaks long words.
  text: { maxWidth: '100%' },
});
