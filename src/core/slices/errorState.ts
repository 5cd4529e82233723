export type ErrorState = {
  error: boolean;
  message?: string;
  title?: string;
  typeOf?: 'updateRequired' | 'loggedOut' | 'toast';
  /** The list that failed to load. The error closes once it has loaded. */
  list?: string;
};
type ErrorAction = ({ type: 'ERROR_ON_PAGE' } & Omit<ErrorState, 'error'>) | { type: 'RESET_ERROR_ON_PAGE' };

const initial: ErrorState = { error: false };

/** The error to show next. A newer one replaces it. */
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
