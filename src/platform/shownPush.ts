import { requireOptionalNativeModule } from 'expo';

/** The system shows some push messages by itself. When the user taps one, the app gets only its id; `find` returns its text as JSON. */
interface ShownPush {
  find: (id: string) => string | null;
}

const shownPush = requireOptionalNativeModule<ShownPush>('ShownPush'); // modules/shown-push

export const findShownPush = (id: string): { title?: string; body?: string; imageUrl?: string } => JSON.parse(shownPush?.find(id) ?? '{}');
