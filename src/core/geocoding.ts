import type { Position } from '../platform/location';
import { settings } from './settings';

type Result<Data> = { success: true; data: Partial<Data> } | { success: false; error: string };
type Address = Record<'label' | 'street' | 'city' | 'district' | 'stateCode' | 'countryCode' | 'postalCode', string>;

const TIME_OUT = 60_000;

/** The geocoding service is a third party, so it gets none of our headers. Errors are returned, not shown. */
async function firstItem<Item>(path: string, query: string): Promise<Result<Item>> {
  const cancel = new AbortController();
  const timer = setTimeout(() => cancel.abort(), TIME_OUT);
  try {
    const url = `${settings.geocodingUrl}${path}?${query}&apiKey=${encodeURIComponent(settings.geocodingKey)}`;
    const response = await fetch(url, { signal: cancel.signal });
    if (!response.ok) return { success: false, error: `Request failed with status ${response.status}` };
    const { items = [] } = (await response.json()) as { items?: Item[] };
    return { success: true, data: items[0] ?? {} };
  } catch {
    return { success: false, error: 'No connection to the map service' };
  } finally {
    clearTimeout(timer);
  }
}

/** Returns an empty record for an unknown address. */
export async function getLatLngByAddress({ address }: { address: string }): Promise<Result<{ lat: number; lng: number }>> {
  const found = await firstItem<{ position: { lat: number; lng: number } }>('/v1/geocode', `q=${encodeURIComponent(address)}`);
  return found.success ? { success: true, data: found.data.position ?? {} } : found;
}

/** Returns an empty record for a place without an address. */
export async function getAddressByLatLng({ latitude, longitude }: Position): Promise<Result<Address>> {
  const found = await firstItem<{ address: Address }>('/v1/revgeocode', `at=${latitude}%2C${longitude}`);
  return found.success ? { success: true, data: found.data.address ?? {} } : found;
}
