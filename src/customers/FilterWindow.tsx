/*
 * Edits a draft of the filter and gives it to the parent only when the user applies or resets.
 * `DeliveryPersonField` and the status choices each replace the whole draft with a changed copy,
 * so the parent's object is never modified. The delivery persons are requested for owners only,
 * after the first opening, and the field reads them from the store.
 */
import { useEffect, useState } from 'react';
import { ActivityIndicator, StyleSheet } from 'react-native';
import { AppText } from '../components/AppText';
import { CancelButton } from '../components/CancelButton';
import { Choices } from '../components/Choices';
import { PickField } from '../components/Field';
import { Button } from '../components/Press';
import { SearchModal } from '../components/SearchModal';
import { Sheet } from '../components/Sheet';
import { useText } from '../core/i18n';
import { Permission } from '../core/Permission';
import { useAppSelector } from '../core/store';
import { color, space } from '../core/theme';
import { getDeliveryBoysList } from '../staff/deliveryBoyActions';
import type { CustomerFilter } from './customer';

type Props = { visible: boolean; onClose: () => void; filter: CustomerFilter; onApply: (filter: CustomerFilter) => void };

/** Limits the list to one delivery person's customers, and to those who owe or have paid ahead. */
export function FilterWindow({ visible, onClose, filter, onApply }: Props) {
  const t = useText();
  // What was chosen but not applied stays for the next opening.
  const [draft, setDraft] = useState(filter);
  // The `filter` prop that the draft was last taken from, compared by identity and not by content.
  const [applied, setApplied] = useState(filter);
  // A new filter from the parent replaces the draft, including choices that were not applied. This
  // happens while rendering, so the old draft is not shown first. `setApplied` must run too, or
  // the condition would stay true and the rendering would loop.
  if (applied !== filter) {
    setApplied(filter);
    setDraft(filter);
  }
  const isOwner = Permission.isMilkman();
  // Starts as true, so the spinner is there from the first opening until the request ends. For
  // other users it stays true, which is why the spinner also checks `isOwner`.
  const [isLoading, setLoading] = useState(true);
  // Turns true at the first opening and never back, so closing and opening again does not start
  // the effect another time.
  const [wasOpened, setWasOpened] = useState(visible);
  if (visible && !wasOpened) setWasOpened(true);

  useEffect(() => {
    if (wasOpened && isOwner) void getDeliveryBoysList().then(() => setLoading(false));
  }, [wasOpened, isOwner]);

  // The copy makes the parent see a new object even if nothing in it changed. Reset passes `{}`;
  // once the parent hands the copy back as `filter`, the comparison above empties the draft as
  // well.
  const apply = (wanted: CustomerFilter) => {
    onApply({ ...wanted });
    onClose();
  };
  // Choosing the selected payment status again removes it: 'due' followed by 'due' leaves
  // `paymentStatus` undefined.
  return (
    <Sheet
      visible={visible}
      onClose={onClose}
      title={t('v2.filters.label.filters')}
      action={{ text: t('v2.filters.btn.reset'), onPress: () => apply({}) }}
      footer={
        <>
          <CancelButton title={t('v2.filters.btn.close')} onPress={onClose} style={styles.one} />
          <Button title={t('v2.filters.btn.applyFilter')} onPress={() => apply(draft)} style={styles.two} />
        </>
      }
    >
      {isOwner && <DeliveryPersonField filter={draft} onChange={setDraft} />}
      {isOwner && isLoading && <ActivityIndicator size="large" color={color.brand} style={styles.waiting} />}
      <AppText kind="strong" style={styles.caption}>
        {t('label.paymentStatus')}
      </AppText>
      <Choices
        label={t('label.paymentStatus')}
        data={[
          { id: 'due' as const, name: t('payment.dueAmount') },
          { id: 'advance' as const, name: t('payment.advance') },
        ]}
        value={draft.paymentStatus}
        onChange={(status) => setDraft({ ...draft, paymentStatus: status === draft.paymentStatus ? undefined : status })}
      />
    </Sheet>
  );
}

/**
 * Stores the person's name next to the id, so that the field can show it without looking it up in
 * `persons`, which may still be loading. The other parts of the filter are copied unchanged.
 */
function DeliveryPersonField({ filter, onChange }: { filter: CustomerFilter; onChange: (filter: CustomerFilter) => void }) {
  const t = useText();
  const persons = useAppSelector((state) => state.deliveryPersons.deliveryBoys);
  const [isOpen, setOpen] = useState(false);
  return (
    <>
      <PickField label={t('label.selectDB')} placeholder={t('label.selectDB')} text={filter.dbName} onPress={() => setOpen(true)} />
      <SearchModal
        visible={isOpen}
        onClose={() => setOpen(false)}
        title={t('label.filterByDB')}
        data={persons}
        value={filter.dbId}
        onSelect={(dbId, dbName) => onChange({ ...filter, dbId, dbName })}
      />
    </>
  );
}

const styles = StyleSheet.create({
  one: { flex: 1 },
  two: { flex: 2 },
  caption: { marginTop: space.l, marginBottom: space.s },
  waiting: { marginTop: space.s },
});
