import type { ReactNode } from 'react';
import { Image, type StyleProp, View, type ViewStyle } from 'react-native';
import { color, size } from '../core/theme';
import { Drawing } from './Drawing';
import { Icon, type IconProps } from './Icon';
import { type PictureName, pictures } from './pictures';

/** A picture by its name. `disc` is the diameter of a pale disc behind it, on which light pictures stand out. */
export function Picture({ name, size: side = size.picture, disc }: { name: PictureName; size?: number; disc?: number }) {
  const drawing = <Drawing shape={pictures[name]} size={side} />;
  return disc ? <Disc side={disc}>{drawing}</Disc> : drawing;
}

export function Disc({ side, style, children }: { side: number; style?: StyleProp<ViewStyle>; children?: ReactNode }) {
  return (
    <View style={[{ width: side, height: side, borderRadius: side / 2 }, styles.disc, side >= LARGE && styles.ring, style]}>
      {children}
    </View>
  );
}

/** Discs from this size on have a white ring, since they are not on white cards. */
const LARGE = 90;

const person: IconProps = { family: 'FontAwesome5', name: 'user-tie' };

type PhotoProps = { uri?: string; side?: number; icon?: IconProps };

/** A round photo, or an icon on a pale disc if there is none. */
export function Photo({ uri, side = size.avatar, icon = person }: PhotoProps) {
  return (
    <Disc side={side}>
      {uri ? (
        <Image source={{ uri }} style={{ width: side, height: side, borderRadius: side / 2 }} />
      ) : (
        <Icon size={side * 0.42} color={color.brandDark} {...icon} />
      )}
    </Disc>
  );
}

const styles = {
  disc: { backgroundColor: color.brandMist, alignItems: 'center', justifyContent: 'center' },
  ring: { borderWidth: 3, borderColor: color.white, overflow: 'hidden' },
} satisfies Record<string, ViewStyle>;
