import { useEffect, useEffectEvent, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import MapView, { Marker, Polygon } from 'react-native-maps';
import { color, radius } from '../../core/theme';
import type { Position } from '../../platform/location';

export type MapPaneProps = {
  /**
   * The centre at first. Given another, the map glides there and shows it as near as it began, however far out the user was; one to
   * draw on stays as near as it is.
   */
  place: Position;
  /** How many degrees from south to north show at first: some streets, unless it is said. */
  span?: number;
  /** The corners of an area, in their order. The last one has a dot: a first corner alone would not show. */
  area?: Position[];
  /** Lets the user draw the area: a tap sets a corner, and from the first one on the finger draws instead of moving the map. */
  onCorner?: (corner: Position) => void;
  /** Is told of the centre at every step of the user's own moves, of which at least the first says so, and at the end of any. */
  onMove?: (centre: Position, isOwnMove: boolean) => void;
};

/** A map to drag and zoom, with a dot where the phone is. Load it with `lazy`: the browser's map is large. */
export default function MapPane({ place, span = 0.025, area = [], onCorner, onMove }: MapPaneProps) {
  const draws = onCorner !== undefined && area.length > 0;
  const draw = ({ nativeEvent }: { nativeEvent: { coordinate: Position } }) => {
    const { latitude, longitude } = nativeEvent.coordinate;
    onCorner?.({ latitude, longitude });
  };
  const tell = ({ latitude, longitude }: Position, isOwnMove: boolean) => onMove?.({ latitude, longitude }, isOwnMove);
  const map = useRef<MapView>(null);
  const last = area.at(-1);
  const around = { latitudeDelta: span, longitudeDelta: span };
  const glide = useEffectEvent((to: Position) => {
    if (onCorner) map.current?.animateCamera({ center: to }, { duration: 1000 });
    else map.current?.animateToRegion({ ...to, ...around }, 1000);
  });
  // The phone's map glides nowhere until it is drawn: it begins with the newest region then.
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
      onPress={onCorner && draw}
      onPanDrag={draws ? draw : undefined}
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
