/*
 * Builds one editable card for each chosen contact, all starting with the product from the route.
 * The cards live in this screen's state until they are saved. Changes made on a card, in the
 * product list or in the contact window all end in `change`, which finds the card by its contact
 * id. Saving checks every quantity, sends the cards together and leaves for the customers only if
 * that succeeds.
 */
import { useCallback, useEffect, useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { Button } from '../../components/Button';
import { CardLoader } from '../../components/list/Placeholders';
import { Foot, Page } from '../../components/Page';
import { useLeave } from '../../components/useLeave';
import { useOpening } from '../../components/window/useOpening';
import { textOf, useText } from '../../core/i18n';
import { showSnackbarMessage, showToast } from '../../core/messages';
import { navigate } from '../../core/navigation';
import type { ScreenProps } from '../../core/routes';
import { space } from '../../core/theme';
import { contacts } from '../../platform/contacts';
import { ProductListWindow } from '../../products/ProductListWindow';
import { addBulkCustomerAction } from './addBulkCustomerAction';
import { ContactCard, type ContactStep } from './ContactCard';
import { type BulkCustomer, bulkCustomer, byName, quantityError } from './contact';
import { EditContactDetailModal } from './EditContactDetailModal';

/** The chosen contacts, each with what they get delivered. Saving adds them all as customers. */
export default function SelectedCustomersList({ route }: ScreenProps<'selectedCustomersList'>) {
  const t = useText();
  const leave = useLeave();
  const { selectedCustomersIds, defaultProductId, defaultProductName, defaultUnit } = route.params;
  // Undefined until the contacts have been read, which shows the loader. An empty array means that
  // no card is left, and shows the button for going back instead.
  const [cards, setCards] = useState<BulkCustomer[]>();
  /** The card that is being edited, and which part of it. */
  const { subject, visible, open, close, render } = useOpening<{ card: BulkCustomer; step: ContactStep }>();

  // The route carries only ids, so the contacts are read again here. If a route value changes, the
  // cards are built anew and replace the edited ones.
  useEffect(() => {
    const product = { id: defaultProductId, product_name: defaultProductName, unit: defaultUnit };
    const read = async () => {
      const all = await contacts.readAll().catch(() => []);
      // Filtering the phone's contacts drops ids that it no longer has. The cards are in order of
      // name, not in the order of ticking.
      const chosen = all.filter(({ id }) => selectedCustomersIds.includes(id)).sort(byName);
      setCards(chosen.map((contact) => bulkCustomer(contact, product)));
    };
    void read();
  }, [selectedCustomersIds, defaultProductId, defaultProductName, defaultUnit]);

  // The updater form works on the latest cards, so the callback needs no dependencies and stays
  // the same between renders. Cards other than the changed one keep their identity.
  const change = useCallback((id: string, changes: Partial<BulkCustomer>) => {
    setCards((held) => held?.map((card) => (card.recordID === id ? { ...card, ...changes } : card)));
  }, []);
  const remove = useCallback((id: string) => setCards((held) => held?.filter((card) => card.recordID !== id)), []);
  const openStep = useCallback((card: BulkCustomer, step: ContactStep) => open({ card, step }), [open]);
  // Applies changes to the card whose window was opened, and does nothing if there was none.
  // `subject.card` is the card as it was on opening, so only its id is used and the changes are
  // merged into the current card.
  const changeOpen = (changes: Partial<BulkCustomer>) => subject && change(subject.card.recordID, changes);

  async function save() {
    if (!cards) return;
    // One wrong quantity stops the whole save. Picking a product sets the quantity to an empty
    // string, which counts as an error, so a new one has to be typed first. "1.5" passes for
    // liters but not for bottles.
    if (cards.some(({ quantity, unit }) => quantityError(quantity, unit))) return showToast(t('validation.fixError'));
    const { success, message } = await addBulkCustomerAction(cards);
    // The screen and its cards stay after a failure, so the user can save again without retyping.
    if (!success) return;
    showSnackbarMessage({ message });
    leave.navigate('customers');
  }

  if (!cards) return <CardLoader />;
  // Reached when all cards were removed, when none of the ids was found or when the contacts
  // couldn't be read.
  if (cards.length === 0)
    return (
      <View style={styles.empty}>
        <Button title="Select contact" onPress={leave.goBack} />
      </View>
    );
  return (
    <Page
      foot={
        <Foot>
          <Button title={t('btn.save')} onPress={save} />
        </Foot>
      }
    >
      <FlatList
        data={cards}
        keyExtractor={({ recordID }) => recordID}
        renderItem={({ item }) => <ContactCard card={item} onChange={change} onOpen={openStep} onRemove={remove} />}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={styles.list}
      />
      <ProductListWindow
        visible={visible && subject?.step === 'product'}
        onClose={close}
        subtitle={({ product_category_name, unit }) => `${product_category_name ?? ''}(${textOf('sUnit', unit)})`}
        onPick={({ id, product_name, unit }) => changeOpen({ product_id: id, product_name, unit, quantity: '' })}
        onAdd={() => navigate('productForm')}
      />
      {render((window, { card, step }) => step === 'contact' && <EditContactDetailModal {...window} card={card} onSave={changeOpen} />)}
    </Page>
  );
}

const styles = StyleSheet.create({
  empty: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  list: { paddingVertical: space.xs },
});
