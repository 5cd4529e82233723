import { memo } from 'react';
import { SvgXml } from 'react-native-svg';
import { type Shape, svgOf } from './shape';

/** A flat picture, drawn from its shapes. */
export const Drawing = memo(({ shape, size }: { shape: Shape; size: number }) => <SvgXml xml={svgOf(shape)} width={size} height={size} />);
