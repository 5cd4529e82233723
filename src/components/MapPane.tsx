import { type Ref, useImperativeHandle, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import MapView, { Marker, Polygon } from 'react-native-maps';
import { color, radius } from '../core/theme';
import type { Position } from '../platform/location';

/** `moveTo` shows the place as near as the map began, however far out the user was; a map to draw on stays as near as it is. */
export type MapHandle = { moveTo: (place: Position) => void };
export type MapPaneProps = {
  ref?: Ref<MapHandle>;
  /** The centre at first. */
  start: Position;
  /** How many degrees from south to north show at first: some streets, unless it is said. */
  span?: number;
  /** The corners of an area, in their order. The last one has a dot: a first corner alone would not show. */
  area?: Position[];
  /** Lets the user draw the area: a tap sets a corner, and from the first one on the finger draws instead of moving the map. */
  onCorner?: (corner: Position) => void;
  /** Is told of the centre at every step of the user's moves, and at the end of any other. */
  onMove?: (centre: Position) => void;
};

/** A map to drag and zoom, with a dot where the phone is. Load it with `lazy`: the browser's map is large. */
export default function MapPane({ ref, start, span = 0.025, area = [], onCorner, onMove }: MapPaneProps) {
  const draws = onCorner !== undefined && area.length > 0;
  const draw = ({ nativeEvent }: { nativeEvent: { coordinate: Position } }) => {
    const { latitude, longitude } = nativeEvent.coordinate;
    onCorner?.({ latitude, longitude });
  };
  const tell = ({ latitude, longitude }: Position) => onMove?.({ latitude, longitude });
  const map = useRef<MapView>(null);
  const last = area.at(-1);
  const around = { latitudeDelta: span, longitudeDelta: span };
  useImperativeHandle(ref, () => ({
    moveTo(place) {
      if (onCorner) map.current?.animateCamera({ center: place }, { duration: 1000 });
      else map.current?.animateToRegion({ ...place, ...around }, 1000);
    },
  }));
  return (
    <MapView
      ref={map}
      style={StyleSheet.absoluteFill}
      initialRegion={{ ...start, ...around }}
      showsUserLocation
      showsMyLocationButton
      loadingEnabled
      scrollEnabled={!draws}
      onPress={onCorner && draw}
      onPanDrag={draws ? draw : undefined}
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
