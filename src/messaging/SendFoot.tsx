import { StyleSheet, View } from 'react-native';
import { Button } from '../components/Button';
import { useText } from '../core/i18n';
import { size, space } from '../core/theme';
import { MessageProgress } from './MessageProgress';
import type { SendQueue } from './useSendQueue';

type Props = {
  queue: SendQueue;
  /** Of the button that sends. */
  title: string;
  onSend: () => Promise<void>;
  /** All of them go at once: there is nothing to count down. */
  isOneGo?: boolean;
};

/** Chooses everybody, sends, and tells how many are left. */
export function SendFoot({ queue: { ids, total, isAll, toggleAll }, title, onSend, isOneGo = false }: Props) {
  const t = useText();
  return (
    <View style={styles.foot}>
      {!isOneGo && <MessageProgress totalRemaining={ids.length} totalMessages={total} />}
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
  // Smaller letters, or half a small phone would not hold it in every language.
  all: { minHeight: size.main },
});
