import { Component, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { color, space } from '../core/theme';
import { AppText } from './AppText';
import { Button } from './Button';

type Props = {
  /** Shows nothing after an error, for parts that the app can do without. */
  silent?: boolean;
  children: ReactNode;
};
type State = { failure?: unknown };

/** Shows an error if its children fail to render. "Retry" renders them again. The texts are not translated, since that may fail too. */
export class ErrorBoundary extends Component<Props, State> {
  override state: State = {};

  static getDerivedStateFromError = (failure: unknown): State => ({ failure: failure ?? 'unknown' });

  override render() {
    const { failure } = this.state;
    if (failure === undefined) return this.props.children;
    if (this.props.silent) return null;
    const description = failure instanceof Error ? failure.message : String(failure);
    return (
      <View style={styles.page}>
        <AppText kind="heading">Something went wrong!</AppText>
        {description !== '' && <AppText align="center">Error: {description}</AppText>}
        <Button title="Retry" onPress={() => this.setState({ failure: undefined })} />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: space.m, padding: space.l, backgroundColor: color.page },
});
