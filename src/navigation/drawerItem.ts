/*
 * Builds the entries of a drawer menu as plain objects. Both builders return the same shape, and
 * `findAction` tells whether `action` names a route or a function.
 */
import type { IconFamily } from '../components/Icon';
import { everybody } from '../core/dashboardTiles';
import type { TextKey } from '../core/i18n';
import type { FunctionAction, MenuAction } from '../core/menuActions';
import type { RouteName } from '../core/routes';

export type DrawerItem = MenuAction & { title: TextKey; iconClass: IconFamily; iconName: string } & typeof everybody;

/** An entry that opens a screen. */
export const opens = (title: TextKey, action: RouteName, iconClass: IconFamily, iconName: string, seenBy = everybody): DrawerItem => {
  // The flags of `seenBy` are spread into the entry itself, so they are read as `item.v1` and not
  // through a nested object.
  return { title, findAction: true, action, iconClass, iconName, ...seenBy };
};
/** An entry that runs an action. */
export const runs = (title: TextKey, action: FunctionAction, iconClass: IconFamily, iconName: string, seenBy = everybody): DrawerItem => {
  return { title, findAction: false, action, iconClass, iconName, ...seenBy };
};
