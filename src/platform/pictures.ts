import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import * as ImagePicker from 'expo-image-picker';
import { Platform } from 'react-native';

type Size = [width: number, height: number];

interface Options {
  /** The largest size of the picture, and the shape of the crop frame. By default, any shape up to 500 by 500. */
  size?: Size;
}

export const pictures = {
  /** Lets the user pick and crop a picture. Returns it as "data:image/jpeg;base64,…", or null if the user cancels. */
  async pick({ size }: Options): Promise<string | null> {
    const { assets } = await ImagePicker.launchImageLibraryAsync({ mediaTypes: ['images'], allowsEditing: true, aspect: size });
    const picked = assets?.[0];
    if (!picked) return null;

    const source = size && Platform.OS === 'web' ? await cropMiddle(picked, size) : picked.uri;
    const [maxWidth, maxHeight] = size ?? [500, 500];
    // Scales the picture down while loading it, since a cheap phone has no memory for a whole photo.
    const image = await ImageManipulator.manipulate(source, { maxWidth, maxHeight }).renderAsync();
    // PNG keeps the transparent background of a logo.
    const png = picked.mimeType === 'image/png';
    const saved = await image.saveAsync({ base64: true, compress: 0.5, format: png ? SaveFormat.PNG : SaveFormat.JPEG });
    const base64 = saved.base64?.replace(/^data:[^,]*,/, '');
    return `data:image/${png ? 'png' : 'jpeg'};base64,${base64}`;
  },
};

/** Browsers have no crop frame, so this keeps the middle of the picture. */
function cropMiddle({ uri, width, height }: ImagePicker.ImagePickerAsset, size: Size) {
  const scale = Math.min(width / size[0], height / size[1]);
  const middle = { width: Math.floor(size[0] * scale), height: Math.floor(size[1] * scale) };
  const originX = Math.floor((width - middle.width) / 2);
  const originY = Math.floor((height - middle.height) / 2);
  return ImageManipulator.manipulate(uri)
    .crop({ ...middle, originX, originY })
    .renderAsync();
}
