import { createService } from './service.ts';

type ResponseBody = Record<string, unknown> & { errors?: string[] };

/** Returns the tokens in the response to a sign-in, which every request has to send. */
export const tokensOf = (headers: Headers) =>
  Object.fromEntries(['access-token', 'client', 'uid'].map((name) => [name, headers.get(name) ?? '']));

/** Starts a new service for a test, with few customers. */
export const start = (options?: Parameters<typeof createService>[0]) => {
  const service = createService({ customers: 8, ...options });
  async function call(method: string, path: string, body?: object, headers: Record<string, string> = {}) {
    const response = await service.request(path, { method, headers, body: body && JSON.stringify(body) });
    return { status: response.status, headers: response.headers, data: (await response.json()) as ResponseBody };
  }
  async function signIn(mobile_no = '9000000001', password = 'dairy-demo') {
    const { headers } = await call('POST', '/api/v1/auth/sign_in', { mobile_no, password });
    const tokens = tokensOf(headers);
    return (method: string, path: string, body?: object) => call(method, path, body, tokens);
  }
  const lastCode = () => /\d{5}/.exec(service.outbox.at(-1)?.text ?? '')?.[0] ?? '';
  return { ...service, call, signIn, lastCode };
};

/** A random generator from 0 to 1 that repeats its numbers for the same seed. */
export const seededRandom = (seed: number) => () => {
  seed = (seed * 48271) % 2147483647;
  return seed / 2147483647;
};
