import { type Control, type FieldPath, type FieldValues, useController } from 'react-hook-form';
import { customFieldLevelValidation } from '../../core/Lib/values';
import { DateField } from './DateField';
import { Field } from './Field';
import { Select } from './Select';
import type { Rule } from './validators';

type FormProps<Form extends FieldValues> = {
  control: Control<Form>;
  /** In a list of rows, a path such as `products.0.rate`. */
  name: FieldPath<Form>;
  /** The first rule that fails gives the error. They are checked at the first submit, and with every change after it. */
  rules?: Rule[];
  /** Fields whose rules depend on this one. They are checked again when it changes. */
  deps?: FieldPath<Form>[];
};

function useFormField<Form extends FieldValues>({ control, name, rules = [], deps }: FormProps<Form>) {
  const validate = (value: unknown) => customFieldLevelValidation(value, rules);
  const { field, fieldState } = useController({ control, name, rules: { validate, deps } });
  return { field, error: fieldState.error?.message };
}

type InputFieldProps<Form extends FieldValues> = FormProps<Form> &
  Omit<React.ComponentProps<typeof Field>, 'value' | 'error' | 'onChangeText' | 'ref'> & {
    /** For updating other fields that depend on this one. */
    onType?: () => void;
  };

/** A text field of a form: `<RenderFormInputField control={control} name="mobileNo" label={…} rules={[required, phoneNumber]} />`. */
export function RenderFormInputField<Form extends FieldValues>({ control, name, rules, deps, onType, ...rest }: InputFieldProps<Form>) {
  const { field, error } = useFormField({ control, name, rules, deps });
  function type(text: string) {
    field.onChange(text);
    onType?.();
  }
  return <Field {...rest} ref={field.ref} value={String(field.value ?? '')} error={error} onChangeText={type} />;
}

type SelectProps<Form extends FieldValues, Id> = FormProps<Form> &
  Omit<React.ComponentProps<typeof Select<Id>>, 'value' | 'error' | 'onChange'> & {
    /** For updating other fields that depend on this one. */
    onPick?: () => void;
  };

/** `Select` as a field of a form. */
export function FormSelect<Form extends FieldValues, Id>({ control, name, rules, deps, onPick, ...rest }: SelectProps<Form, Id>) {
  const { field, error } = useFormField({ control, name, rules, deps });
  function pick(id: Id) {
    field.onChange(id);
    onPick?.();
  }
  return <Select {...rest} value={field.value} error={error} onChange={pick} />;
}

type DateProps<Form extends FieldValues> = FormProps<Form> &
  Omit<React.ComponentProps<typeof DateField>, 'value' | 'error' | 'onChange'> & {
    /** For updating other fields that depend on this one. */
    onPick?: (date: Date) => void;
  };

/** `DateField` as a field of a form, whose value is a `Date`. */
export function FormDate<Form extends FieldValues>({ control, name, rules, deps, onPick, ...rest }: DateProps<Form>) {
  const { field, error } = useFormField({ control, name, rules, deps });
  function pick(date: Date) {
    field.onChange(date);
    onPick?.(date);
  }
  return <DateField {...rest} value={field.value} error={error} onChange={pick} />;
}
