/** How many calls the wait dialog covers the app for. `blockingCall` alone counts them. */
export function loaderState(state = { calls: 0 }, action: { type: 'START_LOADER' } | { type: 'STOP_LOADER' }): typeof state {
  switch (action.type) {
    case 'START_LOADER':
      return { calls: state.calls + 1 };
    case 'STOP_LOADER':
      return { calls: state.calls - 1 };
    default:
      return state;
  }
}
