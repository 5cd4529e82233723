import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useText } from '../../core/i18n';
import { random3DigitNumber } from '../../core/Lib/numbers';
import { showSnackbarMessage, showToast } from '../../core/messages';
import { color, radius, space } from '../../core/theme';
import { AppText } from '../AppText';
import { Button } from '../Button';
import { ButtonRow } from '../ButtonRow';
import { Input } from '../form/Input';
import { Icon } from '../Icon';
import { Dialog } from './Dialog';

type Props = {
  visible: boolean;
  /** Called by "No" and the back button. After "Yes", the caller closes the dialog in its `onConfirm`. */
  onClose: () => void;
  title: string;
  /** The record that the question is about. A text that was typed for one record is not kept for another. */
  about?: { id: number | string; name: string };
  /** Lines that explain what the step does. Those with `isDanger` say what will be lost. */
  descriptions?: { title: string; isDanger: boolean }[];
} & (
  | {
      /** The user has to type the number that the dialog shows. It changes after each confirmation. */
      inputType: 'confirm';
      onConfirm: () => unknown;
    }
  | {
      /** The user has to type a reason, which is passed to `onConfirm`. */
      inputType: 'inputReturn';
      inputLabel: string;
      inputPlaceholder: string;
      onConfirm: (answer: { message: string }) => unknown;
    }
  | { inputType: 'messageOnly'; onConfirm: () => unknown }
);

/** Asks the user to confirm a step. Keeps the typed text while the dialog is hidden. */
export const ConfirmDialog = (props: Props) => <Question key={`${props.title} ${props.about?.id}`} {...props} />;

function Question(props: Props) {
  const { visible, onClose, title, about, descriptions = [] } = props;
  const t = useText();
  const [typed, setTyped] = useState('');
  const [number, drawNumber] = useState(random3DigitNumber);
  const label = props.inputType === 'inputReturn' ? props.inputLabel : t('message.typeNumberToConfirm', { number });

  async function confirm() {
    switch (props.inputType) {
      case 'messageOnly':
        return props.onConfirm();
      case 'inputReturn':
        if (typed) return props.onConfirm({ message: typed });
        return showSnackbarMessage({ message: 'Please enter message', isError: true });
      case 'confirm':
        if (typed === String(number)) {
          await props.onConfirm();
          setTyped('');
          return drawNumber(random3DigitNumber());
        }
        showSnackbarMessage({ message: t('message.pleaseEnterCorrectValue'), isError: true });
        return showToast(t('message.pleaseEnterCorrectValue'));
    }
  }

  return (
    <Dialog visible={visible} onClose={onClose} title={title}>
      {about && (
        <AppText kind="strong" align="center">
          {about.name}
        </AppText>
      )}
      {descriptions.map((line) => (
        <View key={line.title} style={line.isDanger && styles.danger}>
          {line.isDanger && <Icon name="warning" size={22} color={color.rejected} />}
          <AppText align={line.isDanger ? undefined : 'center'} style={styles.line}>
            {line.title}
          </AppText>
        </View>
      ))}
      {props.inputType !== 'messageOnly' && (
        <View>
          <AppText kind="strong" align="center" style={styles.label}>
            {label}
          </AppText>
          <Input
            autoFocus
            selectTextOnFocus
            accessibilityLabel={label}
            placeholder={props.inputType === 'confirm' ? label : props.inputPlaceholder}
            inputMode={props.inputType === 'confirm' ? 'numeric' : 'text'}
            value={typed}
            onChangeText={setTyped}
            style={[styles.entry, props.inputType === 'confirm' && typed !== '' && styles.number]}
          />
        </View>
      )}
      <ButtonRow>
        <Button look="plain" title={t('btn.no')} onPress={onClose} />
        <Button look="dangerText" title={t('btn.yes')} onPress={confirm} />
      </ButtonRow>
    </Dialog>
  );
}

const styles = StyleSheet.create({
  danger: { flexDirection: 'row', gap: space.s, padding: space.s, borderRadius: radius.card, backgroundColor: color.dangerPale },
  line: { flexShrink: 1, lineHeight: 25 },
  label: { marginBottom: space.xs },
  entry: { minHeight: 60, paddingHorizontal: space.s, borderWidth: 1, borderColor: color.line, borderRadius: radius.card },
  // The padding centres the number, since the letter spacing also adds space after the last digit.
  number: { textAlign: 'center', fontSize: 30, fontWeight: '700', letterSpacing: 10, paddingLeft: 20 },
});
