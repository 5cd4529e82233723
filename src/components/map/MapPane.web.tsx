/*
 * Shows a Leaflet map inside a React component. The mount effect creates the map once and keeps it
 * in the `map` ref. The later effects and the finger handler read that ref, so the mount effect
 * has to stay the first of them: effects run in the order they are written. Changed props reach
 * the living map through those effects: a new place starts a flight, a new area replaces the
 * outline, and drawing switches dragging off. In return, map events go out through `onMove` and
 * touched points through `onCorner`.
 */
import { CircleMarker, GridLayer, type LatLng, Map as LeafletMap, Polygon, TileLayer } from 'leaflet';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { settings } from '../../core/settings';
import { color, shadow } from '../../core/theme';
import type { Position } from '../../platform/location';
import { IconButton } from '../IconButton';
import { useTapOrDrag } from '../useTapOrDrag';
import type { MapPaneProps } from './MapPane';

/** A grid with coordinates below the map tiles. If tiles fail to load, the map is still usable. */
class CoordinateGrid extends GridLayer {
  protected override createTile(coords: Parameters<GridLayer['createTile']>[0]) {
    const tile = document.createElement('div');
    tile.ariaHidden = 'true';
    // A tile's index times its size is the pixel of its top left corner, so the label gives the
    // coordinates of that corner. With tiles of 256 pixels, tile 2, 2 at zoom 2 starts at pixel
    // 512, 512, the middle of the world, and reads "0.000, 0.000".
    const { lat, lng } = this._map.unproject(coords.scaleBy(this.getTileSize()), coords.z);
    tile.textContent = `${lat.toFixed(3)}, ${lng.toFixed(3)}`;
    tile.style.cssText = `box-sizing:border-box;padding:6px;font:11px sans-serif;color:#93a79b;background:#eef4f0;
      border:solid #fff;border-width:6px 0 0 6px;
      background-image:linear-gradient(#fff 3px,transparent 3px),linear-gradient(90deg,#fff 3px,transparent 3px);background-size:50% 50%`;
    return tile;
  }
}

/** The CSS that the map needs. The library's own style sheet would be loaded with the first screen of the app. */
const rules = `
  .leaflet-container { position: relative; overflow: hidden; outline-offset: -2px; font: 11px sans-serif; touch-action: none; cursor: grab }
  .leaflet-container :is(.leaflet-pane, .leaflet-layer, .leaflet-tile-container, .leaflet-tile, svg) { position: absolute; left: 0; top: 0 }
  .leaflet-container :is(.leaflet-tile, svg) { max-width: none !important; user-select: none; pointer-events: none }
  .leaflet-tile:not(.leaflet-tile-loaded) { visibility: hidden }
  .leaflet-zoom-animated { transform-origin: 0 0 }
  .leaflet-zoom-anim .leaflet-zoom-animated { transition: transform 0.25s cubic-bezier(0, 0, 0.25, 1) }
  .leaflet-tile-pane { z-index: 200 }
  .leaflet-overlay-pane { z-index: 400 }
  .leaflet-bottom.leaflet-right { position: absolute; right: 0; bottom: 0; z-index: 1000; padding: 0 5px; background: #fffc }`;

/**
 * A shared constant, because a default of `[]` would be a new array at each render and would make
 * the effect on `area` run every time.
 */
const none: Position[] = [];

/** The outline of an area, with a dot on its last corner. */
function outlineOf(area: Position[]) {
  const corners = area.map(({ latitude, longitude }): [number, number] => [latitude, longitude]);
  const last = corners.at(-1);
  if (!last) return [];
  return [
    new Polygon(corners, { color: '#000', weight: 1, fillColor: '#f00', fillOpacity: 0.5, interactive: false }),
    new CircleMarker(last, { radius: 6, weight: 2, color: '#000', fillColor: '#fff', fillOpacity: 1, interactive: false }),
  ];
}

export default function MapPane({ place, span = 0.025, area = none, onCorner, onMove }: MapPaneProps) {
  const ground = useRef<HTMLDivElement>(null);
  const map = useRef<LeafletMap>(null);
  const [phone, setPhone] = useState<LatLng>();
  // At zoom 0, a phone shows about 820 degrees. Each further step halves that.
  const zoom = Math.round(Math.log2(820 / span));
  // The default span of 0.025 gives log2(32800), so zoom 15. With `onCorner`, the zoom is left
  // undefined and the flight keeps the current one. `noMoveStart` suppresses the `movestart`
  // event, which would otherwise report the flight as the user's own move.
  const moveTo = (to: LatLng | [number, number]) => map.current?.flyTo(to, onCorner ? undefined : zoom, { duration: 1, noMoveStart: true });

  const onMoved = useEffectEvent((latitude: number, longitude: number, isOwnMove: boolean) => onMove?.({ latitude, longitude }, isOwnMove));
  const draw = useEffectEvent((box: HTMLDivElement) => {
    const drawn = new LeafletMap(box, { center: [place.latitude, place.longitude], zoom, zoomControl: false });
    drawn.attributionControl.setPrefix(false);
    // Added before the map tiles, so that they cover it once they have loaded.
    new CoordinateGrid().addTo(drawn);
    new TileLayer(settings.mapTiles, { attribution: '© OpenStreetMap', maxZoom: 19 }).addTo(drawn);
    drawn.on('movestart move moveend', (event) => {
      // The steps of a flight are marked with `flyTo`. Reporting them would replace the
      // destination with places on the way. The `moveend` after the flight has no mark and gets
      // through.
      if ('flyTo' in event) return;
      const { lat, lng } = drawn.getCenter();
      // A resized window, as when the keyboard closes, also moves the map, but without a `movestart`.
      onMoved(lat, lng, event.type === 'movestart');
    });
    return drawn;
  });

  useEffect(() => {
    if (!ground.current) return;
    const drawn = draw(ground.current);
    map.current = drawn;
    // The position 0, 0 is never visible: the dot joins the map only when the first location
    // arrives.
    const dot = new CircleMarker([0, 0], { radius: 8, weight: 3, color: color.white, fillColor: '#3b82f6', fillOpacity: 1 });
    drawn.on('locationfound', ({ latlng }) => {
      dot.setLatLng(latlng).addTo(drawn);
      setPhone(latlng);
    });
    const closing = new AbortController();
    // The map itself never asks for permission. It shows the dot once the user has granted it.
    void navigator.permissions.query({ name: 'geolocation' }).then((permission) => {
      const follow = () => {
        // The permission query may answer after the component has closed. The comparison then
        // fails, and no location watch starts on a removed map.
        if (permission.state === 'granted' && map.current === drawn) drawn.locate({ watch: true });
      };
      follow();
      // The browser would keep the listener, and with it the closed map, until the page closes.
      permission.addEventListener('change', follow, { signal: closing.signal });
    });
    return () => {
      closing.abort();
      map.current = null;
      drawn.remove();
    };
  }, []);

  // Holds the place that the map was last sent to. The first run finds it unchanged and starts no
  // flight, since the map was created there. The comparison is by object, so a new object with the
  // same coordinates does start one.
  const shown = useRef(place);
  const glide = useEffectEvent((to: Position) => moveTo([to.latitude, to.longitude]));
  useEffect(() => {
    if (shown.current !== place) glide(place);
    shown.current = place;
  }, [place]);

  useEffect(() => {
    const lines = outlineOf(area);
    for (const line of lines) if (map.current) line.addTo(map.current);
    return () => {
      for (const line of lines) line.remove();
    };
  }, [area]);
  const draws = onCorner !== undefined && area.length > 0;
  useEffect(() => {
    for (const mover of [map.current?.dragging, map.current?.doubleClickZoom]) mover?.[draws ? 'disable' : 'enable']();
  }, [draws]);
  const finger = useTapOrDrag((x, y, isTap) => {
    // Until there is a corner, only a tap counts, and a drag still moves the map. After the first
    // corner, `draws` is true and drags add corners too.
    if (!onCorner || !map.current || !(draws || isTap)) return;
    const { lat, lng } = map.current.containerPointToLatLng([x, y]);
    onCorner({ latitude: lat, longitude: lng });
  });

  return (
    <View style={StyleSheet.absoluteFill}>
      <style>{rules}</style>
      <div ref={ground} role="application" aria-label="Map" {...finger} style={{ flex: 1 }} />
      {phone && (
        <IconButton label="My location" name="my-location" color={color.inkSoft} style={styles.button} onPress={() => moveTo(phone)} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  button: { position: 'absolute', top: 30, right: 10, zIndex: 1000, borderRadius: 2, backgroundColor: color.white, ...shadow.card },
});
