import { useEffect, useEffectEvent, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import MapView, { Marker, Polygon } from 'react-native-maps';
import { color, radius } from '../../core/theme';
import type { Position } from '../../platform/location';

export type MapPaneProps = {
  /** The centre at first. When it changes, the map moves there and returns to its initial zoom. A map to draw on keeps its zoom. */
  place: Position;
  /** How many degrees from south to north the map shows at first. By default, it shows a few streets. */
  span?: number;
  /** The corners of an area, in order. The last one has a dot, since a single corner would not be visible. */
  area?: Position[];
  /** Lets the user draw the area. A tap adds a corner. From then on, dragging also adds corners instead of moving the map. */
  onCorner?: (corner: Position) => void;
  /** Called with the centre during a move by the user, at least the first time with `isOwnMove`, and at the end of every move. */
  onMove?: (centre: Position, isOwnMove: boolean) => void;
};

/** A map to drag and zoom, with a dot at the phone's position. Import it with `lazy`, since the map library for browsers is large. */
export default function MapPane({ place, span = 0.025, area = [], onCorner, onMove }: MapPaneProps) {
  const draws = onCorner !== undefined && area.length > 0;
  const draw = ({ nativeEvent }: { nativeEvent: { coordinate: Position } }) => {
    const { latitude, longitude } = nativeEvent.coordinate;
    onCorner?.({ latitude, longitude });
  };
  // While the user draws, a pinch still zooms. The phone reports it as dragging too.
  const fingers = useRef(1);
  const tell = ({ latitude, longitude }: Position, isOwnMove: boolean) => onMove?.({ latitude, longitude }, isOwnMove);
  const map = useRef<MapView>(null);
  const last = area.at(-1);
  const around = { latitudeDelta: span, longitudeDelta: span };
  const glide = useEffectEvent((to: Position) => {
    if (onCorner) map.current?.animateCamera({ center: to }, { duration: 1000 });
    else map.current?.animateToRegion({ ...to, ...around }, 1000);
  });
  // Until the phone's map is drawn, this does nothing, but the map will start with the latest region.
  useEffect(() => glide(place), [place]);
  return (
    <MapView
      ref={map}
      style={StyleSheet.absoluteFill}
      initialRegion={{ ...place, ...around }}
      showsUserLocation
      showsMyLocationButton
      loadingEnabled
      scrollEnabled={!draws}
      // A tilted map reports a centre far away from the one on the screen.
      pitchEnabled={false}
      // Otherwise, a tap on a shop's icon would add no corner, and one on the last corner would move the map.
      poiClickEnabled={false}
      moveOnMarkerPress={false}
      onTouchStart={({ nativeEvent }) => {
        fingers.current = nativeEvent.touches.length;
      }}
      onPress={onCorner && draw}
      onPanDrag={draws ? (event) => fingers.current === 1 && draw(event) : undefined}
      onRegionChange={(region, { isGesture }) => isGesture && tell(region, true)}
      onRegionChangeComplete={(region) => tell(region, false)}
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
