/*
 * Checks the contacts permission when the screen opens, then either reads the contacts or stores
 * the answer, which makes the permission dialog appear. Allowing there asks the phone, and a grant
 * leads to the same read. The sorted contacts are kept whole, while the search only narrows what
 * is shown, so ticks survive a change of the search text. Continuing opens the product choice,
 * which gets the ticked ids.
 */
import { FlashList } from '@shopify/flash-list';
import { useCallback, useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '../../components/Button';
import { ListCell } from '../../components/list/ListCell';
import { NoData } from '../../components/list/NoData';
import { SearchBar } from '../../components/list/SearchBar';
import { Foot, Page } from '../../components/Page';
import { Spinner } from '../../components/Spinner';
import { useOpening } from '../../components/window/useOpening';
import { t, useText } from '../../core/i18n';
import { toggled } from '../../core/Lib/values';
import { showSnackbarMessage } from '../../core/messages';
import { color } from '../../core/theme';
import { type Contact, contacts } from '../../platform/contacts';
import { type Answer, permissions } from '../../platform/permissions';
import { ContactRow } from './ContactRow';
import { byName, listedNumber, searchContacts } from './contact';
import { DefaultProductSelectionModal } from './DefaultProductSelectionModal';
import { PermissionAlertModal } from './PermissionAlertModal';

/**
 * The most contacts that can be ticked at once; `toggle` enforces it.
 */
const MAX_CONTACTS = 100;

/** Lets the user choose which of the phone's contacts to add as customers. */
export default function SelectCustomersListing() {
  const t = useText();
  // The last answer other than `granted`. Undefined keeps the permission dialog closed.
  const [refusal, setRefusal] = useState<Answer>();
  const [all, setAll] = useState<Contact[]>([]);
  const [isReading, setReading] = useState(false);
  const [search, setSearch] = useState('');
  // The ids of the ticked contacts, including those that the current search hides.
  const [selected, setSelected] = useState<string[]>([]);
  const productChoice = useOpening();

  async function read() {
    setReading(true);
    try {
      // The list is replaced only after a successful read, so a failure leaves the earlier one in
      // place.
      setAll((await contacts.readAll()).sort(byName));
    } catch (failure) {
      showSnackbarMessage({ message: (failure as Error).message, isError: true });
    }
    // Reached after a failure too, since the error is caught above. Otherwise the spinner would
    // stay and the button would remain disabled.
    setReading(false);
  }

  async function request() {
    // Closes the dialog before the phone asks. An answer other than `granted` opens it again, and
    // `blocked` then brings up the text about the settings.
    setRefusal(undefined);
    const answer = await permissions.request('contacts');
    if (answer === 'granted') await read();
    else setRefusal(answer);
  }

  // An effect event may be called from an effect without being one of its dependencies, so the
  // check runs on opening and not after each render.
  const onOpen = useEffectEvent(async () => {
    try {
      const answer = await permissions.check('contacts');
      if (answer === 'granted') await read();
      else setRefusal(answer);
    } catch (failure) {
      const message = `Error checking contact read permission: ${(failure as Error).message}`;
      showSnackbarMessage({ message, isError: true, delay: 500 });
    }
  });
  // `void` drops the promise, because React expects an effect to return nothing or a cleanup
  // function.
  useEffect(() => void onOpen(), []);

  // A stable callback, so that a tick renders only its own row again.
  const chosen = useRef(selected);
  // Updated at each render, so `press` finds the current selection although it is created only
  // once.
  chosen.current = selected;
  const press = useCallback((contact: Contact) => setSelected(toggle(chosen.current, contact)), []);

  const shown = searchContacts(all, search);
  return (
    <Page
      foot={
        <Foot>
          <Button
            title={`${t('btn.continue')} (${selected.length})`}
            disabled={isReading || shown.length === 0}
            onPress={() => productChoice.open()}
          />
        </Foot>
      }
    >
      <SearchBar onChangeText={setSearch} delay={1000} />
      {isReading ? (
        <Spinner size="large" color={color.brand} style={styles.fill} />
      ) : shown.length === 0 ? (
        <View style={styles.fill}>{search.trim() !== '' && <NoData text={t('label.noRecord')} />}</View>
      ) : (
        <FlashList
          key={search}
          CellRendererComponent={ListCell}
          data={shown}
          extraData={selected}
          keyExtractor={({ id }) => id}
          renderItem={({ item }) => <ContactRow contact={item} checked={selected.includes(item.id)} onPress={press} />}
          keyboardShouldPersistTaps="handled"
        />
      )}
      {productChoice.render((window) => (
        <DefaultProductSelectionModal {...window} selectedContactsIds={selected} />
      ))}
      <PermissionAlertModal status={refusal} onHide={() => setRefusal(undefined)} onAllow={request} />
    </Page>
  );
}

/** Selects or unselects a contact. Shows a message if it can't be selected. */
function toggle(selected: string[], contact: Contact) {
  // Returns the same array, so React sees no change of state and the ticks stay as they were.
  const refuse = (message: string) => {
    showSnackbarMessage({ message, isError: true });
    return selected;
  };
  // `listedNumber` drops whitespace and keeps at most the last ten characters, so only shorter
  // numbers are refused. "+91 98200 11001" becomes "9820011001" and passes, while "022 1234"
  // becomes "0221234", which has seven.
  if (listedNumber(contact).length !== 10) return refuse(t('validation.phoneNumber'));
  const next = toggled(selected, contact.id);
  // The limit is checked on the result, so unticking still works when it is reached. With 100
  // ticked, one more would make 101 and is refused, while unticking one gives 99.
  return next.length > MAX_CONTACTS ? refuse(t('message.bulkCustomerAddLimitMessage')) : next;
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
