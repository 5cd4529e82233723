/** The number of requests for which the wait dialog shows. Only `blockingCall` changes it. */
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
