import { type ComponentRef, useState } from 'react';
import type { TextInput } from 'react-native';
import type { InputProps } from './Input';

/**
 * For a column of numbers: the "next" key of the phone's keyboard leads to the field below, as in `<Input {...nextField(index)} />`. Always
 * returns the same function, so that memoised rows don't render again.
 */
export function useNextField() {
  const [nextField] = useState(() => {
    const fields: (ComponentRef<typeof TextInput> | null)[] = [];
    return (index: number): InputProps => ({
      ref: (field) => {
        fields[index] = field;
      },
      returnKeyType: 'next',
      submitBehavior: 'submit',
      onSubmitEditing() {
        const next = fields.slice(index + 1).find(Boolean);
        if (next) next.focus();
        else fields[index]?.blur();
      },
    });
  });
  return nextField;
}
