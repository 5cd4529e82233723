import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import * as ImagePicker from 'expo-image-picker';
import { Platform } from 'react-native';

interface Options {
  /** Width and height of the picture, and the shape of the crop frame. By default, any shape up to 500 by 500. */
  size?: [width: number, height: number];
}

export const pictures = {
  /** Lets the user pick and crop a picture. Returns it as "data:image/jpeg;base64,…", or null if the user cancels. */
  async pick({ size }: Options): Promise<string | null> {
    const result = await ImagePicker.launchImageLibraryAsync({ mediaTypes: ['images'], allowsEditing: true, aspect: size });
    const picked = result.assets?.[0];
    if (!picked) return null;

    const work = ImageManipulator.manipulate(picked.uri);
    let { width, height } = picked;
    if (size && Platform.OS === 'web') {
      // Browsers have no crop frame, so keep the middle of the picture.
      const scale = Math.min(width / size[0], height / size[1]);
      const middle = { width: Math.floor(size[0] * scale), height: Math.floor(size[1] * scale) };
      work.crop({ ...middle, originX: Math.floor((width - middle.width) / 2), originY: Math.floor((height - middle.height) / 2) });
      ({ width, height } = middle);
    }
    const ratio = Math.min(1, Math.max(...(size ?? [500])) / Math.max(width, height));
    if (ratio < 1) work.resize({ width: Math.round(width * ratio), height: Math.round(height * ratio) });

    // PNG keeps the transparent background of a logo.
    const png = picked.mimeType === 'image/png';
    const image = await work.renderAsync();
    const saved = await image.saveAsync({ base64: true, compress: 0.5, format: png ? SaveFormat.PNG : SaveFormat.JPEG });
    const base64 = saved.base64?.replace(/^data:[^,]*,/, '');
    return `data:image/${png ? 'png' : 'jpeg'};base64,${base64}`;
  },
};
