/*
 * Holds the dates and the remark of a leave, while the parent owns the choice of customers and the
 * call that saves. The parent passes in its customer field, says through `isChosen` whether a
 * choice was made, and gets the leave through `save`. A submit without a customer stops here and
 * marks the field. A successful one closes the form and then tells the parent.
 */
import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { DateField } from '../components/form/DateField';
import { Field } from '../components/form/Field';
import { FormSheet } from '../components/form/FormSheet';
import { useText } from '../core/i18n';
import { getFutureDate, getFutureDateFromDate, getPastDate, laterOf } from '../core/Lib/dates';
import { showSnackbarMessage, showToast } from '../core/messages';
import type { ActionResult } from '../core/server/serverCalls';
import { space } from '../core/theme';

export type LeaveFormProps = {
  visible: boolean;
  /** Also called after a save. */
  onClose: () => void;
  /** The initial start and end of the leave. */
  date: Date;
  onSaved: () => void;
};

type Props = LeaveFormProps & {
  title: string;
  /** Renders the field that chooses the customers, with its error if there is one. */
  customerField: (error?: string) => ReactNode;
  /**
   * Whether a customer is chosen. The form can't see this itself, as the choice lives in the
   * parent.
   */
  isChosen: boolean;
  save: (leave: { startDate: Date; endDate: Date; remark: string }) => Promise<ActionResult>;
};

/** The form for a leave of one or more customers, with dates and a remark. */
export function LeaveForm({ visible, onClose, date, onSaved, title, customerField, isChosen, save }: Props) {
  const t = useText();
  // The first values, kept as the same object for as long as the form is mounted. A later change
  // of the `date` prop has no effect on them.
  const [untouched] = useState({ startDate: date, endDate: date, remark: '' });
  const [leave, setLeave] = useState(untouched);
  const { startDate, endDate, remark } = leave;
  // Makes a new object for each change, so `leave !== untouched` is true from the first change on,
  // even if the old value is typed again.
  const change = (changes: Partial<typeof leave>) => setLeave({ ...leave, ...changes });
  // Set by the first submit without a customer. Until then, the customer field shows no error.
  const [isTried, setTried] = useState(false);

  async function submit() {
    if (!isChosen) {
      // The first submit of an untouched form only marks the field. If something was changed, or
      // on a second try, a toast says it as well.
      if (isTried || leave !== untouched) showToast(t('validation.fixError'));
      return setTried(true);
    }
    const { success, message } = await save(leave);
    // Only a success closes the form. After a failure it stays open with what was entered, and
    // shows the message if there is one.
    if (success) {
      showToast(t('message.added'));
      onClose();
      onSaved();
    } else if (message) showSnackbarMessage({ message, isError: true, delay: 200 });
  }

  // A start after the end moves the end along: with 5 to 8 May, a start on 10 May gives 10 to 10
  // May. The end can be at most 30 days after the start.
  return (
    <FormSheet visible={visible} onClose={onClose} title={title} submitTitle={t('btn.submit')} onSubmit={submit}>
      <View style={styles.pair}>
        <DateField
          label={t('label.fromDate')}
          required
          value={startDate}
          min={getPastDate(60)}
          max={getFutureDate(90)}
          onChange={(start) => change({ startDate: start, endDate: laterOf(endDate, start) })}
          boxStyle={styles.half}
        />
        <DateField
          label={t('label.toDate')}
          required
          value={endDate}
          min={startDate}
          max={getFutureDateFromDate(startDate, 30)}
          onChange={(end) => change({ endDate: end })}
          boxStyle={styles.half}
        />
      </View>
      {customerField(isTried && !isChosen ? t('validation.required') : undefined)}
      <Field label={t('label.remark')} optional maxLength={100} value={remark} onChangeText={(typed) => change({ remark: typed })} />
    </FormSheet>
  );
}

const styles = StyleSheet.create({
  pair: { flexDirection: 'row', gap: space.s, marginTop: -space.s },
  half: { flex: 1 },
});
