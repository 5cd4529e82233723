import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import * as ImagePicker from 'expo-image-picker';
import { Platform } from 'react-native';

interface Options {
  /** Width and height, also the shape of the crop frame; without it any shape up to 500 by 500. */
  size?: [width: number, height: number];
}

export const pictures = {
  /** Lets the user pick and crop a picture of the gallery: "data:image/jpeg;base64,…", or nothing when the user closes it. */
  async pick({ size }: Options): Promise<string | null> {
    const result = await ImagePicker.launchImageLibraryAsync({ mediaTypes: ['images'], allowsEditing: true, aspect: size });
    const picked = result.assets?.[0];
    if (!picked) return null;

    const work = ImageManipulator.manipulate(picked.uri);
    let { width, height } = picked;
    if (size && Platform.OS === 'web') {
      // Browsers show no crop frame: keep the middle.
      const scale = Math.min(width / size[0], height / size[1]);
      const middle = { width: Math.floor(size[0] * scale), height: Math.floor(size[1] * scale) };
      work.crop({ ...middle, originX: Math.floor((width - middle.width) / 2), originY: Math.floor((height - middle.height) / 2) });
      ({ width, height } = middle);
    }
    const ratio = Math.min(1, Math.max(...(size ?? [500])) / Math.max(width, height));
    if (ratio < 1) work.resize({ width: Math.round(width * ratio), height: Math.round(height * ratio) });

    // A logo keeps its transparent ground.
    const png = picked.mimeType === 'image/png';
    const image = await work.renderAsync();
    const saved = await image.saveAsync({ base64: true, compress: 0.5, format: png ? SaveFormat.PNG : SaveFormat.JPEG });
    const base64 = saved.base64?.replace(/^data:[^,]*,/, '');
    return `data:image/${png ? 'png' : 'jpeg'};base64,${base64}`;
  },
};
