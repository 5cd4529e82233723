import { type Ref, useImperativeHandle, useRef } from 'react';
import { StyleSheet } from 'react-native';
import MapView from 'react-native-maps';
import type { Position } from '../platform/location';

export type MapHandle = { moveTo: (place: Position) => void };
export type MapPaneProps = {
  ref?: Ref<MapHandle>;
  /** The centre at first. */
  start: Position;
  /** Is told of the centre at every step of the user's moves, and at the end of any other. */
  onMove?: (centre: Position) => void;
};

/** A map to drag and zoom, with a dot where the phone is. Load it with `lazy`: the browser's map is large. */
export default function MapPane({ ref, start, onMove }: MapPaneProps) {
  const tell = ({ latitude, longitude }: Position) => onMove?.({ latitude, longitude });
  const map = useRef<MapView>(null);
  useImperativeHandle(ref, () => ({ moveTo: (center) => map.current?.animateCamera({ center }, { duration: 1000 }) }));
  return (
    <MapView
      ref={map}
      style={StyleSheet.absoluteFill}
      initialRegion={{ ...start, latitudeDelta: 0.025, longitudeDelta: 0.025 }}
      showsUserLocation
      showsMyLocationButton
      loadingEnabled
      onRegionChange={(region, { isGesture }) => isGesture && tell(region)}
      onRegionChangeComplete={tell}
    />
  );
}
