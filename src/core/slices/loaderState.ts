/** `calls` is the number of requests that the user has to wait for. The wait dialog shows while there are any. */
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
