/*
 * Offers a button that opens a contact picker and turns the picked contact into a name and phone
 * number for a form. A press first goes through `withContacts`, which checks the permission,
 * explains it and asks for it where needed. The picker opens only on a granted permission; the
 * other paths end in an alert.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { AppText } from '../../components/AppText';
import { Icon } from '../../components/Icon';
import { IconButton } from '../../components/IconButton';
import { Press } from '../../components/Press';
import { t, useText } from '../../core/i18n';
import { showAlert } from '../../core/messages';
import { color, size, space } from '../../core/theme';
import { type Answer, permissions } from '../../platform/permissions';
import { formNumber } from './contact';
import { ImportCustomerModal } from './ImportCustomerModal';

type Props = {
  setContact: (contact: { name: string; phone: string }) => void;
  /** Shows a line with icon and text, instead of an icon to place inside a field. */
  both?: boolean;
  /** The text of that line. */
  label?: string;
};

/** Fills a form with the name and number of one of the phone's contacts. */
export function ImportContact({ setContact, both = false, label }: Props) {
  const t = useText();
  const [isOpen, setOpen] = useState(false);
  const press = () => void withContacts(() => setOpen(true));
  // With `||`, an empty label falls back to the standard text too. The icon alone uses it as its
  // accessibility label.
  const title = label || t('label.autoFillCustomerNC');
  return (
    <>
      {both ? (
        <Press accessibilityLabel={title} onPress={press} style={styles.line}>
          <Icon family="FontAwesome" name="vcard" size={22} color={color.inkSoft} />
          <AppText style={styles.text}>{title}</AppText>
        </Press>
      ) : (
        <IconButton family="FontAwesome" name="address-book" size={32} color="#A9A9A9" label={title} onPress={press} />
      )}
      <ImportCustomerModal
        visible={isOpen}
        onClose={() => setOpen(false)}
        onPick={(contact) => setContact({ name: contact.name ?? '', phone: formNumber(contact) })}
      />
    </>
  );
}

const okay = 'Okay';

/** Runs `next` once the app may read the contacts. If necessary, asks for the permission first. */
async function withContacts(next: () => void) {
  const title = t('permission.readContact.title');
  const tell = (heading: string, message: string) => showAlert({ title: heading, message, buttons: [{ text: okay, cancel: true }] });
  const refuse = () => tell(t('error.name'), t('permission.readContact.error'));
  // Handles an answer from either the check or the request. Granted and blocked end the same way
  // for both; only a plain denial differs, so the caller supplies that step.
  function follow(status: Answer, onDenied: () => unknown) {
    if (status === 'granted') next();
    else if (status === 'blocked') tell(title, t('permission.readContact.alwaysDenied'));
    else onDenied();
  }
  // A denial at this point leads to the refusal alert and not back to the explanation, so one
  // press can't ask in a loop.
  const ask = async () => follow(await permissions.request('contacts'), refuse);
  // A denial from the check leads to the explanation first. For example, denied, then a press on
  // okay, then granted runs `next`, while a press on 'No' shows the refusal without a request to
  // the system.
  follow(await permissions.check('contacts'), () =>
    showAlert({
      title,
      message: t('permission.readContact.message'),
      buttons: [
        { text: 'No', cancel: true, onPress: refuse },
        { text: okay, onPress: () => void ask() },
      ],
    }),
  );
}

const styles = StyleSheet.create({
  line: { minHeight: size.touch, flexDirection: 'row', alignItems: 'center', gap: space.s },
  text: { flex: 1 },
});
