import { StyleSheet, View } from 'react-native';
import { useText } from '../core/i18n';
import { openSettings } from '../core/Lib/phonePermissions';
import { useBrand } from '../core/side';
import { color, size, space } from '../core/theme';
import type { BluetoothDevice } from '../platform/bluetooth';
import { AppText } from './AppText';
import { Button } from './Button';
import { Icon } from './Icon';
import { ActivityLoaderContent } from './list/Placeholders';
import { Press } from './Press';
import { Sheet } from './window/Sheet';

type Props = {
  visible: boolean;
  onClose: () => void;
  devices: BluetoothDevice[];
  isScanning: boolean;
  onSelect: (device: BluetoothDevice) => void;
};

/** Lists the devices nearby, so that the user can pair the phone with one. */
export function ScannedBTDevicesModal({ visible, onClose, devices, isScanning, onSelect }: Props) {
  const brand = useBrand();
  return (
    <Sheet visible={visible} onClose={onClose} title="Choose a Device" hasCross height={1}>
      {devices.map((device) => (
        <Press key={device.id} onPress={() => onSelect(device)} style={styles.row}>
          <View style={styles.texts}>
            <AppText kind="strong">{device.name}</AppText>
            <AppText kind="note" tone="inkSoft">
              {device.id}
            </AppText>
          </View>
          <Icon name="chevron-right" color={brand} />
        </Press>
      ))}
      {isScanning && <ActivityLoaderContent />}
      {!isScanning && devices.length === 0 && <NotFound onClose={onClose} />}
    </Sheet>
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
        onPress={() => {
          void openSettings();
          onClose();
        }}
      />
      <AppText>{t('label.unpairYourBluethooth').trim()}</AppText>
    </View>
  );
}

const styles = StyleSheet.create({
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
});
