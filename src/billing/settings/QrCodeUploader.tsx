/*
 * Shows the stored QR picture, or a prompt to scan one, and sends changes to the settings service.
 * Scanning and removing both end in `confirmChange`, which reloads the settings into the store
 * after a success. The picture therefore changes through `qrCodeUrl`, and the only local state is
 * whether the scanner is open.
 */
import { useState } from 'react';
import { Image, StyleSheet } from 'react-native';
import { AppText } from '../../components/AppText';
import { Icon } from '../../components/Icon';
import { Press } from '../../components/Press';
import { Shelf } from '../../components/Shelf';
import { useText } from '../../core/i18n';
import { askToDelete, showToast } from '../../core/messages';
import { Permission } from '../../core/Permission';
import { useAppSelector } from '../../core/store';
import { color, radius, size, space } from '../../core/theme';
import { permissions } from '../../platform/permissions';
import { confirmChange, removeQRCodeAction, updateSetting } from './invoiceSettingActions';
import { QRScannerModal } from './QRScannerModal';

/** The QR code for payments. Pressing it scans a new one, which is saved at once, independently of the form below. */
export function QrCodeUploader() {
  const t = useText();
  // An empty string means that there is no code: the square then shows the prompt, and the remove
  // button is left out.
  const { qrCodeUrl } = useAppSelector((state) => state.invoiceSetting.invoiceSetting);
  const [isScanning, setScanning] = useState(false);

  async function scan() {
    // Comes first, so that a user who may not change the settings is never asked for the camera.
    if (!Permission.canUpdateInvoiceSetting()) return;
    if ((await permissions.request('camera')) !== 'granted') return showToast(t('permission.camera.error'));
    // Mounts the scanner, which needs the camera permission by then. Reading a code does not reset
    // this, only `onClose` does.
    setScanning(true);
  }
  const remove = () =>
    askToDelete({
      whom: t('label.removeQRCode'),
      // The request starts when `removeQRCodeAction()` is called, so the call has to stay inside
      // `onYes`.
      onYes: () => void confirmChange(removeQRCodeAction()),
    });

  return (
    <Shelf style={styles.shelf}>
      <Press accessibilityLabel={t('label.uploadQRCode')} onPress={scan} style={styles.square}>
        {qrCodeUrl ? (
          <Image source={{ uri: qrCodeUrl }} style={styles.picture} />
        ) : (
          <>
            <Icon name="qr-code-scanner" size={56} color={color.brandDark} />
            <AppText align="center" room={SIDE - 2 * space.xs}>
              {t('label.uploadQRCode')}
            </AppText>
          </>
        )}
      </Press>
      {qrCodeUrl !== '' && (
        <Press onPress={remove} style={styles.remove}>
          <AppText kind="strong" tone="white">
            {t('label.removeQRCode')}
          </AppText>
        </Press>
      )}
      {isScanning && (
        <QRScannerModal onClose={() => setScanning(false)} onRead={(qr_code) => void confirmChange(updateSetting({ qr_code }))} />
      )}
    </Shelf>
  );
}

/**
 * The border takes 1 on each side, which leaves 128 for the picture.
 */
const SIDE = 130;

const styles = StyleSheet.create({
  shelf: { alignItems: 'center', paddingVertical: space.s },
  square: {
    width: SIDE,
    minHeight: SIDE,
    borderWidth: 1,
    borderColor: color.white,
    borderRadius: radius.control,
    backgroundColor: color.white,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
  },
  picture: { width: SIDE - 2, height: SIDE - 2 },
  remove: { minHeight: size.touch, justifyContent: 'center', paddingHorizontal: space.m },
});
