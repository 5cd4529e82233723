import { StyleSheet, View } from 'react-native';
import { Button } from '../components/Button';
import { useText } from '../core/i18n';
import { size, space } from '../core/theme';
import { MessageProgress } from './MessageProgress';
import type { SendQueue } from './useSendQueue';

type Props = {
  queue: SendQueue;
  /** The text of the send button. */
  title: string;
  onSend: () => Promise<void>;
  /** All messages are sent together, so there is no progress to show. */
  sendsAllAtOnce?: boolean;
};

/** The footer of a list of recipients, with the progress, "Select all" and the send button. */
export function SendFoot({ queue: { ids, total, isAll, toggleAll }, title, onSend, sendsAllAtOnce = false }: Props) {
  const t = useText();
  return (
    <View style={styles.foot}>
      {!sendsAllAtOnce && <MessageProgress totalRemaining={ids.length} totalMessages={total} />}
      <View style={styles.buttons}>
        <Button
          small
          look="plain"
          title={`${t('label.selectAll')} (${ids.length})`}
          icon={{ name: isAll ? 'check-box' : 'check-box-outline-blank' }}
          accessibilityRole="checkbox"
          aria-checked={isAll}
          onPress={toggleAll}
          style={[styles.button, styles.all]}
        />
        <Button title={title} disabled={ids.length === 0} onPress={onSend} style={styles.button} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  foot: { flex: 1, gap: space.s },
  buttons: { flexDirection: 'row', gap: space.s },
  button: { flex: 1, paddingHorizontal: space.xs },
  // `small` makes the text fit in half a narrow phone in every language. The button still needs its full height.
  all: { minHeight: size.main },
});
