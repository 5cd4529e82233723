import { type ComponentRef, useRef, useState } from 'react';
import { StyleSheet, type TextInput, type TextInputProps, View } from 'react-native';
import { useText } from '../../core/i18n';
import { color, radius, space } from '../../core/theme';
import { Input, smsCode } from './Input';

type Props = Omit<TextInputProps, 'value' | 'defaultValue' | 'onChangeText' | 'style'> & {
  inputCount?: number;
  /** How many characters a cell holds. */
  cellTextLength?: number;
  defaultValue?: string;
  /** Gets the whole code after every change. */
  handleTextChange: (code: string) => void;
};

/** Cells for a one-time code. Set a new `key` to clear them. */
export function OTPTextView({ inputCount = 4, cellTextLength = 1, defaultValue = '', handleTextChange, autoFocus, ...input }: Props) {
  const t = useText();
  const cells = useRef<(ComponentRef<typeof TextInput> | null)[]>([]);
  const [focused, setFocused] = useState(0);
  const [texts, setTexts] = useState(() =>
    Array.from({ length: inputCount }, (_, cell) => defaultValue.slice(cell * cellTextLength, (cell + 1) * cellTextLength)),
  );

  /** Updates a cell. If the text is longer, as when the user pastes a code or the phone fills it in, the rest goes into the next cells. */
  function change(changed: number, text: string) {
    const typed = text.trim();
    // The phone may fill in the whole code after the user has typed its beginning.
    const cell = typed.length < inputCount * cellTextLength ? changed : 0;
    const parts = typed.length > cellTextLength ? (typed.match(new RegExp(`.{1,${cellTextLength}}`, 'g')) ?? []) : [typed];
    const next = texts.map((held, place) => parts[place - cell] ?? held);
    setTexts(next);
    handleTextChange(next.join(''));
    const last = cell + parts.length - 1;
    if (parts.at(-1)?.length === cellTextLength) cells.current[Math.min(last + 1, inputCount - 1)]?.focus();
  }

  return (
    <View style={styles.row}>
      {texts.map((text, cell) => (
        <Input
          // biome-ignore lint/suspicious/noArrayIndexKey: the cells never change places
          key={cell}
          ref={(field) => {
            cells.current[cell] = field;
          }}
          accessibilityLabel={`${t('label.enterOtp')} ${cell + 1}`}
          autoFocus={autoFocus && cell === 0}
          autoComplete={smsCode}
          selectTextOnFocus
          value={text}
          onChangeText={(typed) => change(cell, typed)}
          onFocus={() => setFocused(cell)}
          onKeyPress={(event) => {
            if (event.nativeEvent.key !== 'Backspace' || text !== '' || cell === 0) return;
            // Otherwise, the browser would also delete the character in the previous cell.
            event.preventDefault();
            cells.current[cell - 1]?.focus();
          }}
          style={[styles.cell, cell === focused && styles.focused]}
          {...input}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'center', gap: space.s },
  cell: {
    maxWidth: 56,
    minHeight: 56,
    borderWidth: 1,
    borderBottomWidth: 4,
    borderRadius: radius.control,
    borderColor: '#DCDCDC',
    textAlign: 'center',
    fontSize: 22,
    fontWeight: '700',
    color: color.ink,
  },
  focused: { borderColor: '#3CB371' },
});
