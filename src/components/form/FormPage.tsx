import type { ComponentRef, ReactNode, Ref } from 'react';
import { KeyboardAvoidingView, ScrollView, StyleSheet, View } from 'react-native';
import { color, radius, space } from '../../core/theme';
import { Foot, Page } from '../Page';
import { Shelf } from '../Shelf';

type Props = {
  /** Stands half on the shelf under the header, such as a photo. */
  top?: ReactNode;
  /** The button that sends the form: always in reach. */
  footer: ReactNode;
  /** Leads to a field that is out of sight. */
  scroller?: Ref<ComponentRef<typeof ScrollView>>;
  children: ReactNode;
};

/** A screen that is one long form. */
export const FormPage = ({ top, footer, scroller, children }: Props) => (
  <KeyboardAvoidingView behavior="padding" style={styles.fill}>
    <Page foot={<Foot>{footer}</Foot>}>
      <ScrollView ref={scroller} keyboardShouldPersistTaps="handled" contentContainerStyle={styles.page}>
        {top && <Shelf behind={70} />}
        {top}
        <View style={styles.panel}>{children}</View>
      </ScrollView>
    </Page>
  </KeyboardAvoidingView>
);

const styles = StyleSheet.create({
  fill: { flex: 1 },
  // Wide windows too show forms as wide as a phone.
  page: { width: '100%', maxWidth: 480, alignSelf: 'center', paddingTop: space.s, paddingBottom: space.l },
  panel: { margin: space.s, padding: space.m, paddingTop: 0, borderRadius: radius.panel, backgroundColor: color.white },
});
