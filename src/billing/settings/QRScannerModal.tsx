import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { IconButton } from '../../components/IconButton';
import { Overlay } from '../../components/window/Overlay';
import { useText } from '../../core/i18n';
import { space } from '../../core/theme';
import { QrReader } from '../../platform/QrReader';

type Props = { onClose: () => void; onRead: (code: string) => void };

/** A full-screen camera that closes when it has read a code. Render it only while it is open. */
export function QRScannerModal({ onClose, onRead }: Props) {
  const t = useText();
  const isRead = useRef(false);
  function read(code: string) {
    // The camera may report the same code again before it closes.
    if (isRead.current) return;
    isRead.current = true;
    onClose();
    onRead(code);
  }
  return (
    <Overlay layer="window" onBack={onClose}>
      <View style={styles.screen}>
        <QrReader onRead={read} />
        <IconButton label={t('btn.close')} name="close" size={30} color="white" onPress={onClose} style={styles.close} />
      </View>
    </Overlay>
  );
}

const styles = StyleSheet.create({
  screen: { ...StyleSheet.absoluteFill, backgroundColor: 'black' },
  close: { position: 'absolute', top: space.xl, right: space.s },
});
