import { type ReactElement, useState } from 'react';
import { OptionsSheet } from '../window/OptionsSheet';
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
  /** Opens a sheet instead of a dialog. It has room for subtitles. */
  sheet?: boolean;
  /** An explanation above the choices of a sheet. */
  note?: string;
};

/** A field to choose one entry of a list. */
export function Select<Id>({ data, value, onChange, search = false, title, empty, sheet = false, note, ...field }: Props<Id>) {
  const [open, setOpen] = useState(false);
  const window = { visible: open, onClose: () => setOpen(false), title: title ?? field.label };
  const list = { ...window, data, value, onSelect: onChange };
  return (
    <>
      <PickField {...field} open={open} text={data.find(({ id }) => id === value)?.name} onPress={() => setOpen(true)} />
      {search && <SearchModal {...list} empty={empty} />}
      {sheet && (
        <OptionsSheet
          {...window}
          note={note}
          options={data.map(({ id, name, subtitle }) => ({ title: name, subtitle, chosen: id === value, onPress: () => onChange(id) }))}
        />
      )}
      {!search && !sheet && <PickerDialog {...list} />}
    </>
  );
}
