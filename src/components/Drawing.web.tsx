import { memo } from 'react';
import { Image } from 'react-native';
import { type Shape, svgOf } from './shape';

/** The browser draws the picture by itself. */
export const Drawing = memo(({ shape, size }: { shape: Shape; size: number }) => (
  <Image source={{ uri: `data:image/svg+xml,${encodeURIComponent(svgOf(shape))}` }} style={{ width: size, height: size }} />
));
