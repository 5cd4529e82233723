import { useSelector } from 'react-redux';
import { combineReducers, legacy_createStore as createStore } from 'redux';
import { customers } from './slices/customers';
import { errorState } from './slices/errorState';
import { headers } from './slices/headers';
import { loaderState } from './slices/loaderState';
import { user } from './slices/user';

const slices = combineReducers({
  user,
  customers,
  loaderState,
  errorState,
  headers,
});

export type State = ReturnType<typeof slices>;
type SliceAction = Parameters<typeof slices>[1];
/** What the device kept of the three saved slices; an older build may have kept less. */
export type SavedState = { [Slice in (typeof savedSlices)[number]]?: Partial<State[Slice]> };
/** Every action with its fields: a misspelt one does not compile. */
export type Action = SliceAction | { type: 'RESTORED'; saved: SavedState };

export const savedSlices = ['user', 'headers'] as const;

function rootReducer(state: State | undefined, action: Action): State {
  if (action.type !== 'RESTORED' || !state) return slices(state, action as SliceAction);
  const restored = savedSlices.map((name) => [name, { ...state[name], ...action.saved[name] }]);
  return { ...state, ...Object.fromEntries(restored) };
}

export const store = createStore(rootReducer);

/** Changes the store; the slices in `slices/` tell what each action does. */
export const post = (action: Action) => void store.dispatch(action);
export const useAppSelector = useSelector.withTypes<State>();
