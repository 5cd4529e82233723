/** The headers that identify the session, by name in lower case. */
export type TokenHeaders = Record<string, string>;

const initial: TokenHeaders = {};

export function headers(state = initial, action: { type: 'SET_HEADER'; headers: TokenHeaders }): TokenHeaders {
  switch (action.type) {
    case 'SET_HEADER':
      return { ...state, ...action.headers };
    default:
      return state;
  }
}
