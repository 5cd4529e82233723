import { StyleSheet, View } from 'react-native';
import { t } from '../../core/i18n';
import { showToast } from '../../core/messages';
import { useBrandDark } from '../../core/side';
import { color, radius } from '../../core/theme';
import { permissions } from '../../platform/permissions';
import { Icon, type IconProps } from '../Icon';
import { Photo } from '../Picture';
import { Press } from '../Press';

type Props = {
  uri?: string;
  side?: number;
  icon?: IconProps;
  /** Called with the picture, in a format that the service accepts and `Image` can show. */
  onPick: (dataUri: string) => void;
  /** Called with the reason if there is no picture, even if the user only cancelled. */
  onFail?: (reason: string) => void;
};

/** A round photo with a camera badge; a press picks another one from the phone. */
export function PhotoPicker({ uri, side = 110, icon = { name: 'photo', size: 50 }, onPick, onFail }: Props) {
  const tint = useBrandDark();
  return (
    <Press accessibilityLabel="Photo" onPress={() => pickPhoto({ onPick, onFail })} style={{ alignSelf: 'center' }}>
      <Photo uri={uri} side={side} icon={{ color: tint, ...icon }} />
      <View style={[styles.badge, { backgroundColor: tint }]}>
        <Icon name="photo-camera" size={20} color={color.white} />
      </View>
    </Press>
  );
}

type Picking = Pick<Props, 'onPick' | 'onFail'> & {
  /** Width and height of the crop frame. By default, the user chooses its shape. */
  size?: [width: number, height: number];
};

/** Lets the user pick a picture from the phone, for components with their own button. */
export async function pickPhoto({ onPick, onFail, size }: Picking) {
  if ((await permissions.request('storage')) !== 'granted') return showToast(t('permission.storage.error'));
  const { pictures } = await import('../../platform/pictures');
  const picked = await pictures.pick({ size }).catch((failure: Error) => onFail?.(failure.message));
  if (picked) onPick(picked);
  else if (picked === null) onFail?.('No picture was chosen');
}

const styles = StyleSheet.create({
  badge: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    width: 36,
    height: 36,
    borderRadius: radius.round,
    borderWidth: 2,
    borderColor: color.white,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
