import { CameraView } from 'expo-camera';
import { StyleSheet } from 'react-native';

type Props = { onRead: (text: string) => void };

/** The camera's picture, which reports each QR code that it sees, also the same one again. */
export const QrReader = ({ onRead }: Props) => (
  <CameraView
    enableTorch
    barcodeScannerSettings={{ barcodeTypes: ['qr'] }}
    onBarcodeScanned={({ data }) => onRead(data)}
    style={StyleSheet.absoluteFill}
  />
);
