/*
 * Shows two cards of equal width with the member counts of a group, and reports through `onPress`
 * which one was pressed. It holds no state: the counts come from `detail`, and the parent decides
 * what a press opens.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { CardLayout, useHalfCardRoom } from '../../components/CardLayout';
import { Icon } from '../../components/Icon';
import { useText } from '../../core/i18n';
import { Permission } from '../../core/Permission';
import { color, size, space } from '../../core/theme';
import type { GroupDetail } from '../salesGroupActions';
import type { MemberKind } from './MembersWindow';

/**
 * `detail` is missing while the group loads. The counts are then blank, but the cards still report
 * presses, so the parent has to ignore those it can't serve.
 */
type Props = { detail?: GroupDetail; onPress: (of: MemberKind) => void };

/** The number of customers and delivery persons in a group. Pressing one shows their names. Only the owner sees delivery persons. */
export function TopInfoCard({ detail, onPress }: Props) {
  const t = useText();
  // Decides both the press handler and the content of the second card. The two belong together,
  // since a card with a lock must not open the names.
  const isOwner = Permission.isMilkman();
  const room = useHalfCardRoom();
  return (
    <View style={styles.row}>
      <CardLayout onPress={() => onPress('customers')} cardStyle={styles.card} cardItemStyle={styles.content}>
        <AppText kind="strong" tone="inkSoft" align="center" room={room}>
          {t('label.customers')}
        </AppText>
        <AppText kind="amount">{detail?.num_of_assigned_customers}</AppText>
      </CardLayout>
      <CardLayout onPress={isOwner ? () => onPress('deliveryBoy') : undefined} cardStyle={styles.card} cardItemStyle={styles.content}>
        <AppText kind="strong" tone="inkSoft" align="center" room={room}>
          {t('label.deliveryBoy')}
        </AppText>
        {isOwner ? (
          <AppText kind="amount">{detail?.num_of_assigned_delivery_boys}</AppText>
        ) : (
          <Icon name="lock" size={20} color={color.inkNote} />
        )}
      </CardLayout>
    </View>
  );
}

/**
 * The cards drop their own margin, so the row's `gap` and `marginHorizontal` alone set the
 * spacing, and `flex: 1` splits the width evenly.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: space.s, marginHorizontal: space.s },
  card: { flex: 1, margin: 0 },
  content: { flex: 1, minHeight: size.main + space.l, paddingVertical: space.s, alignItems: 'center' },
});
