import { type ComponentType, useEffect, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useBrand } from './side';

type Load<Props> = () => Promise<{ default: ComponentType<Props> }>;

/**
 * A component whose code is loaded when it is first drawn; until then `Waiting` stands in its place, with the same props.
 * An optional one that cannot be loaded leaves it at that. React's own `lazy` would hide what has come for up to 0.3 seconds
 * more, and after a failure it never loads again.
 */
export function lazy<Props extends object>(load: Load<Props>, Waiting: ComponentType<Props> = PageSpinner, { isOptional = false } = {}) {
  let loaded: ComponentType<Props> | undefined;

  function Lazy(props: Props) {
    const [Content, setContent] = useState(() => loaded);
    const [failure, setFailure] = useState<unknown>();
    useEffect(() => {
      // It may also have come since this was drawn.
      if (loaded) setContent(() => loaded);
      else Lazy.preload().then(() => setContent(() => loaded), setFailure);
    }, []);
    if (failure && !isOptional) throw failure;
    return Content ? <Content {...props} /> : <Waiting {...props} />;
  }
  /** For what will be drawn next in any case. */
  Lazy.preload = async () => {
    loaded = (await load()).default;
  };
  return Lazy;
}

const PageSpinner = () => (
  <View style={styles.waiting}>
    <ActivityIndicator size="large" color={useBrand()} />
  </View>
);

const styles = StyleSheet.create({ waiting: { flex: 1, alignItems: 'center', justifyContent: 'center' } });
