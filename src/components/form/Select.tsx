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
  /** The title of the list, by default the label. */
  title?: string;
  disabled?: boolean;
  /** Adds a search, for long lists such as customers or products. */
  search?: boolean;
  /** Shown if a list with a search is empty. */
  empty?: ReactElement;
};

/** A field to choose one entry of a list. */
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
