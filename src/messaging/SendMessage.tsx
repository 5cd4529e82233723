/*
 * Takes a message, its recipients and a way of sending, checks them, and passes them to
 * `sendFreeMessage`. That call returns the ids it has reached, which then leave the choice, so
 * pressing the button again goes on with the rest. The size of the choice at submit is kept beside
 * it, and the two numbers give the progress shown for WhatsApp.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '../components/AppText';
import { Button } from '../components/Button';
import { Choices } from '../components/form/Choices';
import { Field, PickField } from '../components/form/Field';
import { FormPage } from '../components/form/FormPage';
import { minLength, required } from '../components/form/validators';
import { useList } from '../components/list/useList';
import { useOpening } from '../components/window/useOpening';
import { useText } from '../core/i18n';
import { customFieldLevelValidation } from '../core/Lib/values';
import { color, radius, space } from '../core/theme';
import { customerList } from '../customers/customerActions';
import { MESSAGE_TYPES, type MessageType, type Recipient, sendFreeMessage } from './freeMessage';
import { MessageProgress } from './MessageProgress';
import { SelectCustomerModal } from './SelectCustomerModal';

const MAX_LENGTH = 1000;
const atLeastTwo = minLength(2);
/**
 * In milliseconds.
 */
const DOUBLE_TAP = 300;

/** Sends a free text to chosen customers, by an app of the phone or as a notification. The text stays, to be sent to others too. */
export default function SendMessage() {
  const t = useText();
  // Adapts the answer of the customer request to what the list expects: `data` becomes `rows`, and
  // a failure is passed on unchanged.
  const list = useList<Recipient>(async (_, isBGCall) => {
    const result = await customerList(isBGCall);
    return result.success ? { success: true, rows: result.data } : result;
  });
  const [chosenIds, setChosenIds] = useState<number[]>([]);
  // The number of customers at the last submit of the picker. It stays while `chosenIds` shrinks,
  // or the progress would always read as full.
  const [total, setTotal] = useState(0);
  const [message, setMessage] = useState('');
  const [sendBy, setSendBy] = useState<MessageType>('sms');
  const picker = useOpening();
  // Errors stay hidden until a send was tried with invalid input. From then on they follow the
  // input on each render, and a valid send hides them again.
  const [isTried, setTried] = useState(false);

  const isChosen = new Set(chosenIds);
  // Looks the ids up among the loaded rows, so the recipients are in the order of the list, not of
  // the ticks, and an id without a row is left out.
  const chosen = list.rows.filter(({ id }) => isChosen.has(id));
  // Empty when nobody is chosen, so that `required` can check the choice like the text of a field.
  const chosenText = chosen.length > 0 ? `${chosen.length} Customers Selected` : '';
  const errors = { message: customFieldLevelValidation(message, [required, atLeastTwo]), customers: required(chosenText) };
  const isWhatsApp = sendBy === 'whatsapp' || sendBy === 'whatsAppBusiness';

  async function send() {
    const isValid = !errors.message && !errors.customers;
    setTried(!isValid);
    if (!isValid) return;
    // `chosen` holds whoever is left from earlier presses, not the whole choice made in the
    // picker.
    const reached = await sendFreeMessage(sendBy, message, chosen);
    // Works on the held ids rather than those from the start of the call, as the choice may have
    // changed during the wait. With 4, 7 and 9 chosen and 4 reached, 7 and 9 remain, and the
    // progress goes from 3/3 to 2/3.
    setChosenIds((held) => held.filter((id) => !reached.includes(id)));
    // Keeps the button busy for a moment. Otherwise, a double tap would open the next customer's chat over the first one.
    if (reached.length > 0) await new Promise((resolve) => setTimeout(resolve, DOUBLE_TAP));
  }

  return (
    <FormPage footer={<Button title={t('label.sendMessage').toUpperCase()} onPress={send} />}>
      <Field
        label={t('label.message')}
        placeholder={t('label.message')}
        value={message}
        onChangeText={setMessage}
        error={isTried ? errors.message : undefined}
        maxLength={MAX_LENGTH}
        autoCapitalize="sentences"
        multiline
        style={styles.message}
      />
      <AppText kind="note" tone="inkSoft" align="right">
        {message.length}/{MAX_LENGTH}
      </AppText>
      <PickField
        label={t('label.selectCustomers')}
        placeholder={t('label.selectCustomers')}
        text={chosenText}
        error={isTried ? errors.customers : undefined}
        open={picker.visible}
        onPress={() => picker.open()}
      />
      <AppText kind="strong" style={styles.caption}>
        {t('label.sendVia')} :
      </AppText>
      <Choices
        label={t('label.sendVia')}
        data={MESSAGE_TYPES.map((id) => ({ id, name: t(`abbr.${id}`) }))}
        value={sendBy}
        onChange={setSendBy}
      />
      {isWhatsApp && (
        <View style={styles.part}>
          <MessageProgress totalRemaining={chosen.length} totalMessages={total} />
        </View>
      )}
      <AppText kind="note" tone="inkSoft" style={[styles.part, styles.note]}>
        {t(`sendMessageSubTitle.${sendBy}`)}
      </AppText>
      {picker.render((window) => (
        <SelectCustomerModal
          {...window}
          list={list}
          chosenIds={chosenIds}
          onSubmit={(ids) => {
            // Replaces the choice and starts the count anew, so the progress of an earlier choice
            // doesn't carry over.
            setChosenIds(ids);
            setTotal(ids.length);
          }}
        />
      ))}
    </FormPage>
  );
}

const styles = StyleSheet.create({
  message: { minHeight: 150 },
  caption: { marginTop: space.l, marginBottom: space.s },
  part: { marginTop: space.m },
  note: { padding: space.s, borderRadius: radius.card, backgroundColor: color.brandMist },
});
