import { type ReactElement, useState } from 'react';
import { type Choice, PickerDialog } from '../window/PickerDialog';
import { SearchModal } from '../window/SearchModal';
import { PickField } from './Field';
import type { FrameProps } from './FieldFrame';

type Props<Id> = FrameProps & {
  data: readonly Choice<Id>[];
  value?: Id;
  onChange: (id: Id) => void;
  placeholder?: string;
  /** Of the list; else the label. */
  title?: string;
  disabled?: boolean;
  /** Lets the user search: for people, products and whatever else may be many. */
  search?: boolean;
  /** Stands in a searched list that has nothing. */
  empty?: ReactElement;
};

/** A field that chooses one of a list. */
export function Select<Id>({ data, value, onChange, search = false, title, empty, ...field }: Props<Id>) {
  const [open, setOpen] = useState(false);
  const list = { visible: open, onClose: () => setOpen(false), title: title ?? field.label, data, value, onSelect: onChange };
  return (
    <>
      <PickField {...field} open={open} text={data.find(({ id }) => id === value)?.name} onPress={() => setOpen(true)} />
      {search ? <SearchModal {...list} empty={empty} /> : <PickerDialog {...list} />}
    </>
  );
}
