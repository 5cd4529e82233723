/*
 * Joins a form field to a sheet of explained options. The form holds only the option's value;
 * title and explanation are looked up in `terms` at each render and translated there. Only the
 * sheet's open state is local.
 */
import { useState } from 'react';
import { type Control, useController } from 'react-hook-form';
import { PickField } from '../../components/form/Field';
import { OptionsSheet } from '../../components/window/OptionsSheet';
import { useText } from '../../core/i18n';
import type { BillingFields } from '../customerActions';
import type { accountTypes } from './billing';

type Props = {
  control: Control<BillingFields>;
  name: 'billing_period' | 'account_type';
  label: string;
  note?: string;
  terms: typeof accountTypes;
};

/** A field whose options come with explanations. An unknown value shows as empty, but is kept. */
export function TermField({ control, name, label, note, terms }: Props) {
  const t = useText();
  const { field } = useController({ control, name });
  const [isOpen, setOpen] = useState(false);
  // Derived from the form's value, so picking an option or resetting the form updates the shown
  // text with no further state.
  const chosen = terms.find(({ value }) => value === field.value);
  return (
    <>
      <PickField label={label} placeholder={label} required text={chosen && t(chosen.title)} onPress={() => setOpen(true)} />
      <OptionsSheet
        visible={isOpen}
        onClose={() => setOpen(false)}
        title={label}
        note={note}
        options={terms.map(({ value, title, subtitle }) => ({
          title: t(title),
          subtitle: t(subtitle),
          chosen: value === field.value,
          // Writes to the form at once, so closing the sheet without a pick leaves the value
          // unchanged.
          onPress: () => field.onChange(value),
        }))}
      />
    </>
  );
}
