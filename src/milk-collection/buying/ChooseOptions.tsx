/*
 * Shows three checkboxes for options that the caller owns, and reports each change as a complete
 * new object. The tick for absent sellers switches at once. The other two need a detail first:
 * ticking opens a window to choose the channel or the printer, and the box shows as ticked after
 * that choice has reached the options. Unticking clears the detail without a window.
 */
import { StyleSheet } from 'react-native';
import { SendMessageChoiceModal } from '../../billing/payments/SendMessageChoiceModal';
import { AppText } from '../../components/AppText';
import { CardLayout } from '../../components/CardLayout';
import { CheckRow } from '../../components/form/CheckBoxInput';
import { useOpening } from '../../components/window/useOpening';
import { useText } from '../../core/i18n';
import { radius, size, space } from '../../core/theme';
import { PrintReceiptModal } from './PrintReceiptModal';
import type { QueueOptions } from './savePurchase';

type Props = { options: QueueOptions; onChange: (options: QueueOptions) => void };

/** The checkboxes for the options that apply to the whole queue. */
export function ChooseOptions({ options, onChange }: Props) {
  const t = useText();
  // A single opening serves both windows, and its value tells which of them to render. The two can
  // therefore not be open together.
  const chooser = useOpening<'channel' | 'printer'>();
  // The two details have different empty values: `sendReceiptBy` is null when off, `printer` is
  // undefined.
  const { sendReceiptBy, printer, absentSellersOnly } = options;
  // Merges into the options of the current render. Two calls in one handler would both start from
  // the same object, and the second would undo the first, so pass several changes as one part. An
  // explicit `printer: undefined` overwrites the old printer in the spread, which is how unticking
  // works.
  const change = (part: Partial<QueueOptions>) => onChange({ ...options, ...part });
  // Both windows end here after a choice. PrintReceiptModal can also be closed without one; that
  // path does not come here, so the options and the tick stay as they were.
  const choose = (part: Partial<QueueOptions>) => {
    // The window has to be closed here, since PrintReceiptModal reports the chosen printer without
    // calling `onClose`.
    chooser.close();
    change(part);
  };
  return (
    <CardLayout cardStyle={styles.options} cardItemStyle={styles.row}>
      <Tick
        title={t('collection.label.sendReceipt')}
        checked={sendReceiptBy !== null}
        onPress={() => (sendReceiptBy ? change({ sendReceiptBy: null }) : chooser.open('channel'))}
      />
      <Tick
        title={t('collection.label.absentSellersOnly')}
        checked={absentSellersOnly}
        onPress={() => change({ absentSellersOnly: !absentSellersOnly })}
      />
      <Tick
        title={t('collection.label.printReceipt')}
        checked={printer !== undefined}
        onPress={() => (printer ? change({ printer: undefined }) : chooser.open('printer'))}
      />
      {chooser.render((window, what) =>
        what === 'channel' ? (
          <SendMessageChoiceModal visible={window.visible} onDone={(channel) => choose({ sendReceiptBy: channel })} />
        ) : (
          <PrintReceiptModal {...window} callback={(chosen) => choose({ printer: chosen })} />
        ),
      )}
    </CardLayout>
  );
}

/** A checkbox as wide as its text, so that three fit in a row. */
const Tick = ({ title, checked, onPress }: { title: string; checked: boolean; onPress: () => void }) => (
  <CheckRow label={title} checked={checked} onPress={onPress} style={styles.tick}>
    <AppText kind="note" style={styles.shrink}>
      {title}
    </AppText>
  </CheckRow>
);

/**
 * Both the tick and its text may shrink, so a long translation wraps inside its own box instead of
 * pushing the last checkbox out of the row.
 */
const styles = StyleSheet.create({
  options: { marginTop: 0, borderRadius: radius.search },
  row: { paddingVertical: 0, flexDirection: 'row', justifyContent: 'space-between', gap: space.xs },
  tick: { flexShrink: 1, minHeight: size.main, gap: space.xs },
  shrink: { flexShrink: 1 },
});
