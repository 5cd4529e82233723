const initial = { loading: false };

/** Whether the wait dialog covers the app. A flag, not a counter: the first call that ends takes it away. */
export function loaderState(state = initial, action: { type: 'START_LOADER' } | { type: 'STOP_LOADER' }): typeof initial {
  switch (action.type) {
    case 'START_LOADER':
      return state.loading ? state : { loading: true };
    case 'STOP_LOADER':
      return state.loading ? initial : state;
    default:
      return state;
  }
}
