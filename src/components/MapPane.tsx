import { type Ref, useImperativeHandle, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import MapView, { Marker, Polygon } from 'react-native-maps';
import { color, radius } from '../core/theme';
import type { Position } from '../platform/location';

/** `moveTo` shows the place as near as the map began, however far out the user was. */
export type MapHandle = { moveTo: (place: Position) => void };
export type MapPaneProps = {
  ref?: Ref<MapHandle>;
  /** The centre at first. */
  start: Position;
  /** The corners of an area, in their order. The last one has a dot: a first corner alone would not show. */
  area?: Position[];
  /** Is told of the centre at every step of the user's moves, and at the end of any other. */
  onMove?: (centre: Position) => void;
};

/** Some streets around a place, in degrees. */
const nearby = { latitudeDelta: 0.025, longitudeDelta: 0.025 };

/** A map to drag and zoom, with a dot where the phone is. Load it with `lazy`: the browser's map is large. */
export default function MapPane({ ref, start, area = [], onMove }: MapPaneProps) {
  const tell = ({ latitude, longitude }: Position) => onMove?.({ latitude, longitude });
  const map = useRef<MapView>(null);
  const last = area.at(-1);
  useImperativeHandle(ref, () => ({ moveTo: (place) => map.current?.animateToRegion({ ...place, ...nearby }, 1000) }));
  return (
    <MapView
      ref={map}
      style={StyleSheet.absoluteFill}
      initialRegion={{ ...start, ...nearby }}
      showsUserLocation
      showsMyLocationButton
      loadingEnabled
      onRegionChange={(region, { isGesture }) => isGesture && tell(region)}
      onRegionChangeComplete={tell}
    >
      {last && <Polygon coordinates={area} strokeColor="#000" strokeWidth={1} fillColor="rgba(255,0,0,0.5)" />}
      {last && (
        <Marker coordinate={last} anchor={{ x: 0.5, y: 0.5 }}>
          <View style={styles.corner} />
        </Marker>
      )}
    </MapView>
  );
}

const styles = StyleSheet.create({
  corner: { width: 14, height: 14, borderWidth: 2, borderRadius: radius.round, borderColor: color.ink, backgroundColor: color.white },
});
