/*
 * Lists the names of a group's customers or of its delivery persons in a sheet, with `of` choosing
 * between the two. The window loads nothing itself: the names come from the `detail` its parent
 * holds, the refresh action calls the parent's `reload`, and `isLoading` swaps the list for a
 * placeholder meanwhile. If `Permission.isMilkman()` holds, the footer also has a button that
 * leads to the assign screen for the same kind of member.
 */
import { FlashList } from '@shopify/flash-list';
import { StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { Button } from '../../components/Button';
import { SheetButtons } from '../../components/ButtonRow';
import { ListCell } from '../../components/list/ListCell';
import { NoData } from '../../components/list/NoData';
import { ActivityLoaderContent } from '../../components/list/Placeholders';
import { CancelButton } from '../../components/window/CancelButton';
import { Sheet } from '../../components/window/Sheet';
import { useText } from '../../core/i18n';
import { navigate } from '../../core/navigation';
import { Permission } from '../../core/Permission';
import { color, size, space } from '../../core/theme';
import type { GroupDetail } from '../salesGroupActions';

/**
 * The values are also the ends of text keys, so 'customers' gives the title `label.customers`. A
 * further kind would need such a text, and a branch of its own below, where whatever isn't
 * 'customers' is handled as delivery persons.
 */
export type MemberKind = 'customers' | 'deliveryBoy';

type Props = { visible: boolean; onClose: () => void; of: MemberKind; detail: GroupDetail; isLoading: boolean; reload: () => void };

/** The customers or delivery persons of a group. The owner can assign more. */
export function MembersWindow({ visible, onClose, of, detail, isLoading, reload }: Props) {
  const t = useText();
  // Both assign screens read the group from the same parameter.
  const params = { salesGroupId: detail.group.id };
  const cancel = <CancelButton onPress={onClose} />;
  return (
    <Sheet
      visible={visible}
      onClose={onClose}
      title={t(`label.${of}`)}
      action={{ text: t('label.refresh'), onPress: reload }}
      height={0.7}
      plain
      footer={
        Permission.isMilkman() ? (
          <SheetButtons>
            {cancel}
            <Button
              title={t('btn.assignMore')}
              icon={{ name: 'add' }}
              onPress={() => {
                // Whether the sheet is visible is up to the parent, and navigating doesn't tell it
                // anything, so the sheet is closed first.
                onClose();
                if (of === 'customers') navigate('salesGroupAssignCustomer', params);
                else navigate('salesGroupAssignDeliveryPerson', params);
              }}
            />
          </SheetButtons>
        ) : (
          <CancelButton onPress={onClose} style={styles.fill} />
        )
      }
    >
      {isLoading ? (
        <ActivityLoaderContent />
      ) : (
        <FlashList
          CellRendererComponent={ListCell}
          data={of === 'customers' ? detail.assigned_customers : detail.assigned_delivery_boys}
          keyExtractor={({ id }) => String(id)}
          ListEmptyComponent={<NoData />}
          renderItem={({ item }) => (
            <View style={styles.row}>
              <AppText style={styles.capital}>{item.name}</AppText>
            </View>
          )}
        />
      )}
    </Sheet>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  row: { minHeight: size.touch, paddingHorizontal: space.m, justifyContent: 'center', borderBottomWidth: 1, borderColor: color.hair },
  capital: { textTransform: 'capitalize' },
});
