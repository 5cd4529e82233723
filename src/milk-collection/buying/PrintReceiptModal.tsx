/*
 * Lists Bluetooth or USB printers, connects to the one that the user taps, and hands the choice to
 * the caller. `usePrinters` supplies the list and the state of the search and the connection;
 * `choose` takes a tap through connecting, the message and the callback, in that order. If the
 * connection fails, the list stays for another try. After a success the caller has to close the
 * window, as `choose` does not.
 */
import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '../../components/AppText';
import { Button } from '../../components/Button';
import { Choices } from '../../components/form/Choices';
import { Icon } from '../../components/Icon';
import { Press } from '../../components/Press';
import { Spinner } from '../../components/Spinner';
import { MenuAnchor } from '../../components/window/Menu';
import { Sheet } from '../../components/window/Sheet';
import { useText } from '../../core/i18n';
import { range } from '../../core/Lib/numbers';
import { showToast } from '../../core/messages';
import { color, radius, ruledRow, size, space } from '../../core/theme';
import { bluetooth } from '../../platform/bluetooth';
import type { ReceiptPrinterChoice } from './receiptPrinter';
import { type FoundPrinter, usePrinters } from './usePrinters';

/**
 * `callback` reports a connected printer, and `onClose` leaves the window without a choice. They
 * are independent: `callback` does not imply `onClose`.
 */
type Props = { onClose: () => void; callback: (choice: ReceiptPrinterChoice) => void };

/** Lets the user choose the thermal printer for receipts. Each opening starts a new search. */
export function PrintReceiptModal({ visible, ...rest }: Props & { visible: boolean }) {
  // The search hook and the extra space belong to PrinterChoice and not to this component, so they
  // start afresh when the sheet mounts its content.
  const t = useText();
  return (
    <Sheet visible={visible} onClose={rest.onClose} title={t('collection.label.receiptPrinter')} hasCross height={0.9}>
      <PrinterChoice {...rest} />
    </Sheet>
  );
}

function PrinterChoice({ onClose, callback }: Props) {
  const t = useText();
  // `search` is the change handler of the Bluetooth/USB choice and gets its id, true for
  // Bluetooth. `connecting` is the printer of the current attempt, matched by reference to show
  // the spinner in its row. While it is set all rows are disabled, so a second tap cannot start
  // another connection.
  const { isBluetooth, isSearching, printers, connecting, search, connect } = usePrinters(onClose);
  // Kept here and not in the settings block, which disappears for USB. A chosen space is thus
  // still there when the user switches to USB and back.
  const [extraSpace, setExtraSpace] = useState(0);

  async function choose(printer: FoundPrinter) {
    // The extra space applies to Bluetooth alone. It goes into a copy, so the found printer stays
    // unchanged and can be tapped again with another value: with a space of 3 the copy carries
    // `space: 3`. The value is read at the tap, so it has to be set before the printer is chosen.
    const choice = printer.choice.isBluetooth ? { ...printer.choice, space: extraSpace } : printer.choice;
    // Connects with the same object that the caller gets afterwards. After a failure there is
    // neither a message nor a callback, so the caller keeps the printer it had.
    if (!(await connect(printer, choice))) return;
    showToast(`${t('collection.message.printerSelected')} ${printer.name}`);
    callback(choice);
  }

  // Printers already found are shown while the search goes on, with the spinner below them. The
  // help for pairing waits until a Bluetooth search has ended with nothing; without that check it
  // would show at the start of the search. USB has no pairing, so an empty USB list shows just the
  // heading.
  return (
    <>
      <Choices
        hasCaption
        label={t('collection.label.thermalPrinter')}
        data={[
          { id: true, name: t('collection.btn.bluetooth') },
          { id: false, name: t('collection.btn.usb') },
        ]}
        value={isBluetooth}
        onChange={search}
      />
      {isBluetooth && (
        <View style={styles.settings}>
          <Setting title={t('collection.label.printReceiptExtraSpace')}>
            <MenuAnchor items={range(0, 10, 1).map((count) => ({ title: `Space: ${count}`, onPress: () => setExtraSpace(count) }))}>
              {(menu) => (
                <Press accessibilityLabel={`Space: ${extraSpace}`} style={styles.choice} {...menu}>
                  <AppText style={styles.bold}>{`Space: ${extraSpace}`}</AppText>
                  <Icon name="expand-more" color={color.milk} />
                </Press>
              )}
            </MenuAnchor>
          </Setting>
          <Setting title={t('collection.label.paperSize')}>
            <AppText tone="inkSoft">{t('collection.label.2Inch')}</AppText>
          </Setting>
          <Setting title={t('collection.btn.bluetooth')}>
            <AppText tone="inkSoft">{t('collection.label.blueToothPrinter')}</AppText>
          </Setting>
        </View>
      )}
      <View style={styles.box}>
        <AppText kind="strong" align="center">
          {t(isBluetooth ? 'collection.label.selectBluetoothPrinter' : 'collection.label.selectUSBPrinter')}
        </AppText>
        {printers.map((printer, index) => (
          <PrinterRow
            // biome-ignore lint/suspicious/noArrayIndexKey: two USB printers may have the same name
            key={index}
            printer={printer}
            isConnecting={printer === connecting}
            disabled={connecting !== undefined}
            onPress={() => choose(printer)}
          />
        ))}
        {isSearching && (
          <View style={styles.searching}>
            <Spinner color={color.milk} />
            <AppText tone="inkSoft">{t('collection.label.searching')}</AppText>
          </View>
        )}
        {isBluetooth && !isSearching && printers.length === 0 && <NothingPaired onClose={onClose} />}
      </View>
    </>
  );
}

/**
 * The title fills the free width, which moves the value or menu to the right edge.
 */
const Setting = ({ title, children }: { title: string; children: ReactNode }) => (
  <View style={styles.setting}>
    <AppText style={styles.fill}>{title}</AppText>
    {children}
  </View>
);

/**
 * `disabled` is true for all rows during a connection, `isConnecting` for the one that was tapped.
 */
type RowProps = { printer: FoundPrinter; isConnecting: boolean; disabled: boolean; onPress: () => void };

/**
 * `aria-busy` gives a screen reader what the spinner shows to others. The text block takes the
 * free width, so a long name is cut to one line and does not push the spinner out.
 */
const PrinterRow = ({ printer: { name, detail }, isConnecting, disabled, onPress }: RowProps) => (
  <Press accessibilityLabel={name} aria-busy={isConnecting} disabled={disabled} onPress={onPress} style={styles.printer}>
    <Icon name="print" color={color.milk} />
    <View style={styles.fill}>
      <AppText kind="strong" numberOfLines={1}>
        {name}
      </AppText>
      {detail && (
        <AppText kind="note" tone="inkSoft">
          {detail}
        </AppText>
      )}
    </View>
    {isConnecting && <Spinner color={color.milk} />}
  </Press>
);

/** Explains how to pair a printer, which is only possible in the phone's settings. */
function NothingPaired({ onClose }: Pick<Props, 'onClose'>) {
  const t = useText();
  return (
    <View style={styles.nothing}>
      <AppText align="center">{t('collection.label.bluetoothPrinterNotFound')}</AppText>
      <AppText kind="strong" align="center">
        {t('collection.label.pairBluetooth')}
      </AppText>
      <AppText tone="inkSoft" align="center">
        {t('collection.label.goToMobileSetting').trim()}
      </AppText>
      <Button
        title="Open Setting"
        onPress={() => {
          // Closes the window before leaving for the settings. The user then opens it again after
          // pairing, and this starts a new search that can find the new printer.
          onClose();
          void bluetooth.openSettings();
        }}
      />
    </View>
  );
}

/**
 * `ruledRow` is spread first, so that the heights and gaps after it take precedence.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  bold: { fontWeight: '700' },
  settings: { marginTop: space.s },
  setting: { ...ruledRow, minHeight: size.touch },
  choice: { minHeight: size.touch, flexDirection: 'row', alignItems: 'center' },
  box: {
    marginTop: space.l,
    padding: space.s,
    gap: space.s,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderRadius: radius.card,
    borderColor: color.milk,
  },
  printer: { ...ruledRow, minHeight: size.main, gap: space.m },
  searching: { flexDirection: 'row', justifyContent: 'center', gap: space.s, padding: space.m },
  nothing: { gap: space.s, padding: space.s },
});
