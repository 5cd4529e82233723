import { useState } from 'react';
import { atTimeOf, calenderDFormat, dateHFormat, readDate } from '../../core/Lib/dates';
import { CancelButton } from '../window/CancelButton';
import { Dialog } from '../window/Dialog';
import { PickField } from './Field';
import type { FrameProps } from './FieldFrame';
import { MonthCalendar } from './MonthCalendar';

type DialogProps = {
  visible: boolean;
  onClose: () => void;
  title?: string;
  /** The selected date, by default today. */
  value?: Date;
  min?: Date;
  max?: Date;
  /** Gets noon of the day. */
  onConfirm: (date: Date) => void;
};

/** A dialog with a calendar. A tap on a day selects it and closes the dialog. */
function DatePickerDialog({ visible, onClose, title, value, min, max, onConfirm }: DialogProps) {
  return (
    <Dialog visible={visible} onClose={onClose} closeOnTap title={title}>
      <MonthCalendar
        selected={[calenderDFormat(value)]}
        min={min}
        max={max}
        onDay={(day) => {
          onClose();
          onConfirm(readDate(`${day}T12:00`));
        }}
      />
      <CancelButton onPress={onClose} />
    </Dialog>
  );
}

type Props = FrameProps &
  Pick<DialogProps, 'value' | 'min' | 'max'> & { onChange: (date: Date) => void; placeholder?: string; disabled?: boolean };

/**
 * A field that shows a date like "05 Mar, 2024" and opens the calendar. A chosen day keeps the time of the shown date. If there is none, it
 * gets noon: a range of one day must not end before it starts, whichever of its ends is picked first.
 */
export function DateField({ value, min, max, onChange, ...field }: Props) {
  const [open, setOpen] = useState(false);
  return (
    <>
      <PickField {...field} open={open} icon="calendar-today" text={value && dateHFormat(value)} onPress={() => setOpen(true)} />
      <DatePickerDialog
        visible={open}
        onClose={() => setOpen(false)}
        title={field.label}
        value={value}
        min={min}
        max={max}
        onConfirm={(day) => onChange(atTimeOf(day, value ?? day))}
      />
    </>
  );
}
