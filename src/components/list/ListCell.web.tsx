import { type ComponentRef, type Ref, useImperativeHandle, useLayoutEffect, useRef } from 'react';
import { View, type ViewProps } from 'react-native';

/**
 * Rows that have scrolled away are used again further down, but stay at their place on the page: Tab would leave the list in
 * its middle. So a browser is told which comes after which.
 */
export function ListCell({ index, ref, ...rest }: ViewProps & { index: number; ref: Ref<ComponentRef<typeof View>> }) {
  const cell = useRef<ComponentRef<typeof View>>(null);
  useImperativeHandle(ref, () => cell.current as ComponentRef<typeof View>, []);
  useLayoutEffect(() => {
    const { style, parentElement } = cell.current as unknown as HTMLElement;
    style.setProperty('reading-order', String(index));
    parentElement?.style.setProperty('reading-flow', 'source-order');
  }, [index]);
  return <View ref={cell} {...rest} />;
}
