export type ErrorState = {
  error: boolean;
  message?: string;
  title?: string;
  typeOf?: 'updateRequired' | 'loggedOut' | 'toast';
  /** What did not load: the error goes as soon as it has come. */
  list?: string;
};
type ErrorAction = ({ type: 'ERROR_ON_PAGE' } & Omit<ErrorState, 'error'>) | { type: 'RESET_ERROR_ON_PAGE' };

const initial: ErrorState = { error: false };

/** The one error that waits to be shown; a second one takes its place. */
export function errorState(state = initial, action: ErrorAction): ErrorState {
  switch (action.type) {
    case 'ERROR_ON_PAGE':
      return { error: true, message: action.message, title: action.title, typeOf: action.typeOf, list: action.list };
    case 'RESET_ERROR_ON_PAGE':
      return initial;
    default:
      return state;
  }
}
