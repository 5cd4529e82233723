import { type ComponentRef, type Ref, useImperativeHandle, useLayoutEffect, useRef } from 'react';
import { View, type ViewProps } from 'react-native';

/**
 * The list reuses the elements of rows that have scrolled away, so their order in the page is not that on the screen, and Tab would leave
 * the list halfway. This tells the browser the right order.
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
