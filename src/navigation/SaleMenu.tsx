import { ScrollView, View } from 'react-native';
import { getDashboardMenuItems } from '../core/dashboardTiles';
import { useAppSelector } from '../core/store';
import { DrawerFooter } from './DrawerFooter';
import { RenderDrawerItem } from './RenderDrawerItem';
import { RenderSectionItem } from './RenderSectionItem';
import { SIDEBAR_MENU_ITEMS } from './sidebarMenuItems';

/** The menu of the sale side, with the entries that the user may see. A section without entries still shows its title. */
export default function SaleMenu() {
  const user = useAppSelector((state) => state.user.user);
  return (
    <>
      <ScrollView showsVerticalScrollIndicator={false}>
        {SIDEBAR_MENU_ITEMS.map(({ title, data }) => (
          <View key={title}>
            <RenderSectionItem title={title} />
            {getDashboardMenuItems(data, user).map((item) => (
              <RenderDrawerItem key={item.action} item={item} />
            ))}
          </View>
        ))}
      </ScrollView>
      <DrawerFooter />
    </>
  );
}
