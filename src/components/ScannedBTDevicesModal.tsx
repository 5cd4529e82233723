/*
 * Shows Bluetooth devices in a full-screen window and hands the one that is tapped to the caller.
 * The scan, the device list, the pairing and the visibility all belong to the caller and come in
 * as props; nothing here keeps state. The rows come first, and below them a placeholder while the
 * scan runs, or help if it has ended without a result. The help leads to the phone's settings and
 * closes the window.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useText } from '../core/i18n';
import { openSettings } from '../core/Lib/phonePermissions';
import { color, size, space } from '../core/theme';
import type { BluetoothDevice } from '../platform/bluetooth';
import { AppText } from './AppText';
import { Button } from './Button';
import { CustomiseBackButton } from './CustomiseBackButton';
import { Icon } from './Icon';
import { IconButton } from './IconButton';
import { ActivityLoaderContent } from './list/Placeholders';
import { Press } from './Press';
import { Spinner } from './Spinner';
import { FullScreen } from './window/FullScreen';

type Props = {
  visible: boolean;
  onClose: () => void;
  /**
   * Rows keep this order. Ids must be unique, since they are the row keys and decide which row
   * shows the spinner.
   */
  devices: BluetoothDevice[];
  /**
   * While true, the placeholder stands below the devices found so far, so an empty list isn't yet
   * taken for a failed search.
   */
  isScanning: boolean;
  /** The id of the device that is being paired. A phone needs some seconds for that, and refuses a second attempt meanwhile. */
  pairing?: string;
  /**
   * Gets the whole device. The window stays open after it, so the caller closes it through
   * `visible`.
   */
  onSelect: (device: BluetoothDevice) => void;
};

/**
 * Names the window and heads the page, so both read the same. It isn't translated.
 */
const TITLE = 'Choose a Device';

/** Lists the devices nearby, so that the user can pair the phone with one. */
export const ScannedBTDevicesModal = ({ visible, ...rest }: Props) => (
  <FullScreen visible={visible} onClose={rest.onClose} label={TITLE}>
    <Devices {...rest} />
  </FullScreen>
);

/**
 * A set `pairing` disables all rows, but only the row with that id swaps its arrow for a spinner.
 * With devices A and B and `pairing` B, neither can be pressed and B spins.
 */
function Devices({ onClose, devices, isScanning, pairing, onSelect }: Omit<Props, 'visible'>) {
  const t = useText();
  // The top inset goes into the head's padding, so that its colour reaches the upper edge; the
  // bottom one goes into the scrolled content, so that the last row can be moved clear of the
  // lower edge.
  const { top, bottom } = useSafeAreaInsets();
  return (
    <View style={styles.page}>
      <View style={[styles.head, { paddingTop: top + space.s }]}>
        <CustomiseBackButton onPress={onClose} />
        <AppText kind="strong" tone="white" accessibilityRole="header">
          {TITLE}
        </AppText>
        <IconButton label={t('btn.close')} name="close" color={color.white} onPress={onClose} />
      </View>
      <ScrollView contentContainerStyle={[styles.content, { paddingBottom: bottom + space.xl }]}>
        {devices.map((device) => (
          <Press key={device.id} disabled={pairing !== undefined} onPress={() => onSelect(device)} style={styles.row}>
            <View style={styles.texts}>
              <AppText kind="strong">{device.name}</AppText>
              <AppText kind="note" tone="inkSoft">
                {device.id}
              </AppText>
            </View>
            {device.id === pairing ? <Spinner color={color.brand} /> : <Icon name="chevron-right" color={color.brand} />}
          </Press>
        ))}
        {isScanning && <ActivityLoaderContent />}
        {!isScanning && devices.length === 0 && <NotFound onClose={onClose} />}
      </ScrollView>
    </View>
  );
}

function NotFound({ onClose }: { onClose: () => void }) {
  const t = useText();
  return (
    <View style={styles.help}>
      <AppText kind="strong">{t('label.bluetoothDeviceNotFound')}</AppText>
      <AppText kind="strong">{t('label.howToFix')}</AppText>
      <AppText>{t('label.pleaseMakeSureYour').trim()}</AppText>
      <AppText>{t('label.pressGoToSetting').trim()}</AppText>
      <Button
        title={t('label.gotoSetting')}
        style={styles.green}
        onPress={() => {
          // Not awaited: the window closes at once, without waiting for the settings to open.
          void openSettings();
          onClose();
        }}
      />
      <AppText>{t('label.unpairYourBluethooth').trim()}</AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.white },
  head: {
    padding: space.s,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    backgroundColor: color.brand,
  },
  content: { padding: space.m },
  row: {
    minHeight: size.main,
    paddingVertical: space.s,
    flexDirection: 'row',
    alignItems: 'center',
    borderBottomWidth: 1,
    borderColor: color.hair,
  },
  texts: { flex: 1 },
  help: { gap: space.s },
  green: { borderColor: color.brand, backgroundColor: color.brand },
});
