import { type ComponentType, useEffect, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useBrand } from './side';

type Load<Props> = () => Promise<{ default: ComponentType<Props> }>;

/**
 * A component whose code is loaded when it is first rendered. Until then, `Waiting` takes its place with the same props. If an optional
 * component can't be loaded, `Waiting` stays. React's own `lazy` shows a loaded component up to 0.3 seconds later, and never retries
 * after a failure.
 */
export function lazy<Props extends object>(load: Load<Props>, Waiting: ComponentType<Props> = PageSpinner, { isOptional = false } = {}) {
  let loaded: ComponentType<Props> | undefined;

  function Lazy(props: Props) {
    const [Content, setContent] = useState(() => loaded);
    const [failure, setFailure] = useState<unknown>();
    useEffect(() => {
      // This runs again whenever a list returns to the screen.
      if (Content) return;
      // It may have loaded since the first render.
      if (loaded) setContent(() => loaded);
      else Lazy.preload().then(() => setContent(() => loaded), setFailure);
    }, [Content]);
    if (failure && !isOptional) throw failure;
    return Content ? <Content {...props} /> : <Waiting {...props} />;
  }
  /** Loads the code ahead of time. */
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
