import { Component, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '../components/AppText';
import { Button } from '../components/Press';
import { color, space } from '../core/theme';

type State = { failure?: unknown };

/** Stands in for screens that fail while they are drawn; Retry draws them afresh. Its texts need no table that may be broken too. */
export class GlobalErrorBoundary extends Component<{ children: ReactNode }, State> {
  override state: State = {};

  static getDerivedStateFromError = (failure: unknown): State => ({ failure: failure ?? 'unknown' });

  override render() {
    const { failure } = this.state;
    if (failure === undefined) return this.props.children;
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
