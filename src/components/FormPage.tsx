import type { ReactNode } from 'react';
import { KeyboardAvoidingView, ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { color, radius, shadow, space } from '../core/theme';
import { Shelf } from './Shelf';

type Props = {
  /** Stands half on the shelf under the header, such as a photo. */
  top?: ReactNode;
  /** The button that sends the form: always in reach. */
  footer: ReactNode;
  children: ReactNode;
};

/** A screen that is one long form. */
export function FormPage({ top, footer, children }: Props) {
  const insets = useSafeAreaInsets();
  return (
    <KeyboardAvoidingView behavior="padding" style={styles.fill}>
      <ScrollView keyboardShouldPersistTaps="handled" style={styles.fill} contentContainerStyle={styles.page}>
        {top && <Shelf behind={70} />}
        {top}
        <View style={styles.panel}>{children}</View>
      </ScrollView>
      <View style={[styles.footer, { paddingBottom: space.s + insets.bottom }]}>{footer}</View>
    </KeyboardAvoidingView>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  page: { paddingTop: space.s, paddingBottom: space.l },
  panel: {
    margin: space.s,
    padding: space.m,
    paddingTop: 0,
    borderRadius: radius.panel,
    backgroundColor: color.white,
  },
  footer: { padding: space.s, backgroundColor: color.white, ...shadow.float },
});
