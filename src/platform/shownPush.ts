import { requireOptionalNativeModule } from 'expo';

/** The system shows some messages by itself, and their tap brings the id alone. What they say, as JSON text. */
interface ShownPush {
  find: (id: string) => string | null;
}

const shownPush = requireOptionalNativeModule<ShownPush>('ShownPush'); // modules/shown-push

export const findShownPush = (id: string): { title?: string; body?: string; imageUrl?: string } => JSON.parse(shownPush?.find(id) ?? '{}');
