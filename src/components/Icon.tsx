import { type ComponentType, memo } from 'react';
import { View, type ViewStyle } from 'react-native';
import { lazy } from '../core/lazy';
import { color as colors } from '../core/theme';
import { Drawing } from './Drawing';
import { iconShape } from './iconShapes';

type Family = ComponentType<{ name: string; size: number; color: string; 'aria-hidden': boolean; style: ViewStyle }> & {
  /** Missing in families with several fonts. */
  loadFont?: () => Promise<void>;
};
// The types of the families accept only literal names, but here a name may also come from a table.
const load = (family: () => Promise<{ default: unknown }>) =>
  lazy(
    async () => {
      const loaded = (await family()) as { default: Family };
      // Without its font, an icon has no size, and the content below it would jump.
      await loaded.default.loadFont?.();
      return loaded;
    },
    EmptyIcon,
    { isOptional: true },
  );

const EmptyIcon = ({ size }: { size: number }) => <View style={[{ width: size, height: size }, untouched]} />;
/** Lets touches through to the button. If one began on the empty icon, it would be lost when the real icon replaces it. */
const untouched = { pointerEvents: 'none' } as const;

/** Each font is loaded when its first icon is drawn. */
const families = {
  AntDesign: load(() => import('@expo/vector-icons/AntDesign')),
  Entypo: load(() => import('@expo/vector-icons/Entypo')),
  Feather: load(() => import('@expo/vector-icons/Feather')),
  FontAwesome: load(() => import('@expo/vector-icons/FontAwesome')),
  FontAwesome5: load(() => import('@expo/vector-icons/FontAwesome5')),
  Fontisto: load(() => import('@expo/vector-icons/Fontisto')),
  Ionicons: load(() => import('@expo/vector-icons/Ionicons')),
  MaterialCommunityIcons: load(() => import('@expo/vector-icons/MaterialCommunityIcons')),
  MaterialIcons: load(() => import('@expo/vector-icons/MaterialIcons')),
  SimpleLineIcons: load(() => import('@expo/vector-icons/SimpleLineIcons')),
};
export type IconFamily = keyof typeof families;

/** Names that the fonts no longer have, and the new names of the same icons. */
const renamed: Record<string, string> = {
  'email-send': 'email-arrow-right',
  'email-send-outline': 'email-arrow-right-outline',
  'desktop-mac': 'monitor',
};

export type IconProps = { name: string; family?: IconFamily; size?: number; color?: string };

export const Icon = memo(({ family = 'MaterialIcons', name, size = 24, color = colors.ink }: IconProps) => {
  const shape = iconShape(name, color);
  if (shape) return <Drawing shape={shape} size={size} />;
  const Family = families[family];
  return <Family aria-hidden name={renamed[name] ?? name} size={size} color={color} style={untouched} />;
});
