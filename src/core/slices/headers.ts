import type { ResetStore } from './reset';

/** The headers of the service's answers, by name in lower case; the session's tokens are among them. */
export type TokenHeaders = Record<string, string>;

const initial: TokenHeaders = {};

export function headers(state = initial, action: { type: 'SET_HEADER'; headers: TokenHeaders } | ResetStore): TokenHeaders {
  switch (action.type) {
    case 'SET_HEADER':
      return { ...state, ...action.headers };
    case 'RESET_STORE':
      return initial;
    default:
      return state;
  }
}
