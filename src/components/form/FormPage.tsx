import type { ComponentRef, ReactNode, Ref } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { color, radius, space } from '../../core/theme';
import { Foot, Page } from '../Page';
import { Shelf } from '../Shelf';

type Props = {
  /** Shown above the form, half over the coloured shelf, such as a photo. */
  top?: ReactNode;
  /** The submit button, which stays visible while the form scrolls. */
  footer: ReactNode;
  /** Lets the caller scroll to a field that is out of sight. */
  scroller?: Ref<ComponentRef<typeof ScrollView>>;
  children: ReactNode;
};

/** A screen that is one long form. */
export const FormPage = ({ top, footer, scroller, children }: Props) => (
  <Page foot={<Foot>{footer}</Foot>}>
    <ScrollView ref={scroller} keyboardShouldPersistTaps="handled" contentContainerStyle={styles.page}>
      {top && <Shelf behind={70} />}
      {top}
      <View style={styles.panel}>{children}</View>
    </ScrollView>
  </Page>
);

const styles = StyleSheet.create({
  // In a wide window, forms stay about as narrow as on a phone.
  page: { width: '100%', maxWidth: 480, alignSelf: 'center', paddingTop: space.s, paddingBottom: space.l },
  panel: { margin: space.s, padding: space.m, paddingTop: 0, borderRadius: radius.panel, backgroundColor: color.white },
});
