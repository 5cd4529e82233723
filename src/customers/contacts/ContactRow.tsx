/*
 * Draws one contact with its photo, name, number and a checkbox at the end. The row holds no
 * selection: `checked` comes from the parent, and a press hands the contact back to it.
 */
import { memo, useId } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { CheckRow } from '../../components/form/CheckBoxInput';
import { Photo } from '../../components/Picture';
import { describedBy } from '../../components/Press';
import { color, ruledRow, space } from '../../core/theme';
import type { Contact } from '../../platform/contacts';
import { listedNumber } from './contact';

/**
 * `onPress` receives the contact, so the parent can share one stable function among all rows. A
 * new function on each render would defeat `memo`.
 */
type Props = { contact: Contact; checked: boolean; onPress: (contact: Contact) => void };

export const ContactRow = memo(({ contact, checked, onPress }: Props) => {
  // Links the row's description to the text that shows the number. It has to differ between rows,
  // which `useId` ensures.
  const numberId = useId();
  return (
    <CheckRow
      label={contact.name}
      {...describedBy(numberId, listedNumber(contact))}
      checked={checked}
      isBoxLast
      onPress={() => onPress(contact)}
      style={styles.row}
    >
      <Photo side={48} icon={{ name: 'person', size: 24 }} />
      <View style={styles.texts}>
        <AppText kind="strong" numberOfLines={1}>
          {contact.name}
        </AppText>
        <AppText id={numberId} kind="note" tone="inkSoft">
          {listedNumber(contact)}
        </AppText>
      </View>
    </CheckRow>
  );
});

const styles = StyleSheet.create({
  row: { ...ruledRow, height: 74, paddingHorizontal: space.m, backgroundColor: color.white },
  texts: { flex: 1 },
});
