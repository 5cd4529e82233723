import { CameraView } from 'expo-camera';
import { StyleSheet } from 'react-native';

type Props = { onRead: (text: string) => void };

/** Shows the camera's picture and reports the QR codes in it, each one repeatedly while it is in view. */
export const QrReader = ({ onRead }: Props) => (
  <CameraView
    enableTorch
    barcodeScannerSettings={{ barcodeTypes: ['qr'] }}
    onBarcodeScanned={({ data }) => onRead(data)}
    style={StyleSheet.absoluteFill}
  />
);
