/*
 * Draws one sales group as a card, which opens the detail screen with the group's id when pressed.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { CardLayout, listCard } from '../../components/CardLayout';
import { Icon } from '../../components/Icon';
import { Photo } from '../../components/Picture';
import { navigate } from '../../core/navigation';
import type { SalesGroup } from '../../core/slices/salesGroupsReducer';
import { color, space } from '../../core/theme';

/**
 * The memo compares `group` by reference, so a changed group must arrive as a new object to be
 * drawn again.
 */
export const GroupRow = memo(({ group: { id, group_name, group_description } }: { group: SalesGroup }) => (
  <CardLayout
    label={group_name}
    onPress={() => navigate('salesGroupDetail', { salesGroupId: id })}
    cardStyle={listCard}
    cardItemStyle={styles.row}
  >
    <Photo icon={{ name: 'groups' }} />
    <View style={styles.texts}>
      <AppText kind="strong" numberOfLines={1}>
        {group_name}
      </AppText>
      {group_description && (
        <AppText kind="note" tone="inkSoft" numberOfLines={1}>
          {group_description}
        </AppText>
      )}
    </View>
    <Icon name="chevron-right" color={color.inkSoft} />
  </CardLayout>
));

/**
 * `texts` takes the width left between the picture and the arrow, so a long name is cut off and
 * doesn't push the arrow out of the card.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space.s, paddingVertical: space.s },
  texts: { flex: 1 },
});
