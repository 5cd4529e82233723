/*
 * Lists a short, fixed set of menu entries and draws each through RenderDrawerItem, which
 * translates the title and handles the press. The footer with the user and version follows the
 * list.
 */
import { ScrollView } from 'react-native';
import { DrawerFooter } from './DrawerFooter';
import { type DrawerItem, RenderDrawerItem } from './RenderDrawerItem';

/**
 * The titles are translation keys, and the array order is the order on screen. The action also
 * serves as the React key, so it must be unique.
 */
const items: DrawerItem[] = [
  {
    title: 'collection.drawerMenu.deliveryDashboard',
    findAction: false,
    action: 'handleSwitch',
    iconClass: 'FontAwesome',
    iconName: 'toggle-on',
  },
  { title: 'label.dashboard', findAction: true, action: 'mcDashboard', iconClass: 'SimpleLineIcons', iconName: 'speedometer' },
  { title: 'label.changelanguage', findAction: false, action: 'changeLang', iconClass: 'Entypo', iconName: 'language' },
  {
    title: 'btn.logoutFromCurrentDevice',
    findAction: false,
    action: 'logoutFromCurrentDevice',
    iconClass: 'FontAwesome',
    iconName: 'power-off',
  },
  { title: 'btn.logoutFromAllDevices', findAction: false, action: 'logoutFromAllDevices', iconClass: 'FontAwesome', iconName: 'power-off' },
];

/** The menu of the milk-collection side. */
export default function MCCustomDrawerContent() {
  // The footer stays outside the ScrollView so that it does not scroll away with the entries.
  return (
    <>
      <ScrollView showsVerticalScrollIndicator={false}>
        {items.map((item) => (
          <RenderDrawerItem key={item.action} item={item} />
        ))}
      </ScrollView>
      <DrawerFooter />
    </>
  );
}
