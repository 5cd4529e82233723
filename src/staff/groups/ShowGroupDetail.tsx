import { useEffect, useEffectEvent, useState } from 'react';
import { RefreshControl, ScrollView } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { AppText } from '../../components/AppText';
import { CardLayout } from '../../components/CardLayout';
import { Picture } from '../../components/Picture';
import { ProfileCardContentLoader } from '../../components/Placeholders';
import { Shelf } from '../../components/Shelf';
import { useLeave } from '../../components/useLeave';
import { useText } from '../../core/i18n';
import type { ScreenProps } from '../../core/routes';
import { useBrand } from '../../core/side';
import { space } from '../../core/theme';
import { type GroupDetail, getSalesGroupsDetail } from '../salesGroupActions';
import { GroupSteps } from './GroupSteps';
import { type Member, MembersWindow } from './MembersWindow';
import { TopInfoCard } from './TopInfoCard';

/** One group: who is in it, and the way to each thing that changes it. */
export default function ShowGroupDetail({ route }: ScreenProps<'salesGroupDetail'>) {
  useText(); // The texts follow the language.
  const { salesGroupId } = route.params;
  const { goBack } = useLeave();
  const brand = useBrand();
  const { bottom } = useSafeAreaInsets();
  const [detail, setDetail] = useState<GroupDetail>();
  const [isLoading, setLoading] = useState(true);
  /** Whose names were shown last. */
  const [members, setMembers] = useState<{ of: Member; visible: boolean }>({ of: 'customers', visible: false });

  async function load() {
    setLoading(true);
    const answer = await getSalesGroupsDetail({ groupId: salesGroupId });
    // A newer load goes on.
    if (answer.isCancelReq) return;
    setLoading(false);
    if (answer.success) setDetail(answer.data);
    else goBack();
  }
  const loadFirst = useEffectEvent(load);
  useEffect(() => void loadFirst(), []);

  return (
    <>
      <ScrollView
        contentContainerStyle={{ paddingBottom: bottom + space.s }}
        refreshControl={<RefreshControl refreshing={isLoading && detail !== undefined} onRefresh={load} colors={[brand]} />}
      >
        <Shelf behind={70} />
        <CardLayout cardStyle={{ marginTop: space.l }} cardItemStyle={{ alignItems: 'center' }}>
          <Picture name="CustomersImg" size={38} disc={56} />
          {isLoading || !detail ? (
            <ProfileCardContentLoader />
          ) : (
            <>
              <AppText kind="strong" align="center">
                {detail.group.group_name}
              </AppText>
              <AppText tone="inkSoft" align="center">
                {detail.group.group_description}
              </AppText>
            </>
          )}
        </CardLayout>
        <TopInfoCard detail={detail} onPress={(of) => detail && setMembers({ of, visible: true })} />
        <GroupSteps salesGroupId={salesGroupId} group={detail?.group} reload={load} />
      </ScrollView>
      {detail && (
        <MembersWindow
          {...members}
          onClose={() => setMembers({ ...members, visible: false })}
          detail={detail}
          isLoading={isLoading}
          reload={load}
        />
      )}
    </>
  );
}
