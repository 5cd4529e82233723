import type { Route } from '@playwright/test';

/** Responds to a request in place of the service. `normal` is the body that the working service has sent. */
type Failure = (route: Route, normal: string) => unknown;

const json =
  (status: number, body: string): Failure =>
  (route) =>
    route.fulfill({ status, contentType: 'application/json', body });
const page =
  (status: number, text: string): Failure =>
  (route) =>
    route.fulfill({ status, contentType: 'text/html', body: `<html><h1>${text}</h1></html>` });
const withLists =
  (list: unknown): Failure =>
  (route, normal) =>
    json(200, JSON.stringify(JSON.parse(normal, (_, value) => (Array.isArray(value) ? list : value))))(route, normal);

/** Failures that the app must report to the user. */
export const refusals: Record<string, Failure> = {
  'no connection': (route) => route.abort('connectionfailed'),
  'no response': () => undefined,
  401: json(401, '{"errors":["Please sign in again"]}'),
  422: json(422, '{"errors":["This was refused"]}'),
  '500 page': page(500, 'Bad gateway'),
};

/** All ways in which a request can fail. */
export const failures: Record<string, Failure> = {
  ...refusals,
  '{}': json(200, '{}'),
  null: json(200, 'null'),
  'no JSON': page(200, 'Log in to this network'),
  'lists missing': withLists(undefined),
  'lists null': withLists(null),
  'lists {}': withLists({}),
};
