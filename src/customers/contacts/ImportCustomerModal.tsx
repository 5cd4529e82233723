/*
 * Reads the phone's contacts whenever the window becomes visible, sorts them by name and offers
 * them in a searchable list. The list works with plain rows, so a chosen id is looked up among the
 * contacts again and the caller receives the whole contact.
 */
import { useEffect, useState } from 'react';
import { AppText } from '../../components/AppText';
import { SearchModal } from '../../components/window/SearchModal';
import { useText } from '../../core/i18n';
import { type Contact, contacts } from '../../platform/contacts';
import { byName } from './contact';

type Props = { visible: boolean; onClose: () => void; onPick: (contact: Contact) => void };

/** Lets the user pick one of the phone's contacts, which are read at each opening. */
export function ImportCustomerModal({ visible, onClose, onPick }: Props) {
  const t = useText();
  const [all, setAll] = useState<Contact[]>([]);
  const [isRead, setRead] = useState(false);

  useEffect(() => {
    const read = async () => {
      // A failed read counts as an empty address book, so the loading text goes away in that case
      // too.
      setAll((await contacts.readAll().catch(() => [])).sort(byName));
      setRead(true);
    };
    // Closing the window also runs this effect, but reads nothing.
    if (visible) void read();
  }, [visible]);

  return (
    <SearchModal
      visible={visible}
      onClose={onClose}
      title="Select a contact"
      placeholder={t('label.searchByName')}
      data={all.map(({ id, name = '', phones, picture = '' }) => ({ id, name, subtitle: phones[0], photo: picture }))}
      onSelect={(id) => {
        const chosen = all.find((contact) => contact.id === id);
        if (chosen) onPick(chosen);
      }}
      empty={isRead ? undefined : <AppText align="center">Loading...</AppText>}
    />
  );
}
