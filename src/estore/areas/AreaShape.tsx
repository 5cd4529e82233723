import { Drawing } from '../../components/Drawing';
import { Disc } from '../../components/Picture';
import type { EstoreDeliveryLocation } from '../../core/routes';
import { color } from '../../core/theme';

/** The outline of an area, which makes it easy to find in the list. */
export function AreaShape({ coordinates }: Pick<EstoreDeliveryLocation, 'coordinates'>) {
  const latitudes = coordinates.map(([latitude]) => latitude);
  const longitudes = coordinates.map(([, longitude]) => longitude);
  const [north, west] = [Math.max(...latitudes), Math.min(...longitudes)];
  // In units of 0.00001 degrees, since drawings need whole numbers.
  const steps = (degrees: number) => Math.round(degrees * 1e5);
  const corners = coordinates.map(([latitude, longitude]) => `${steps(longitude - west)} ${steps(north - latitude)}`);
  return (
    <Disc side={44} style={{ backgroundColor: color.estorePale }}>
      <Drawing
        size={28}
        shape={{
          width: Math.max(1, steps(Math.max(...longitudes) - west)),
          height: Math.max(1, steps(north - Math.min(...latitudes))),
          body: `<path fill="${color.estore}" d="M${corners.join('L')}Z"/>`,
        }}
      />
    </Disc>
  );
}
