import { createMiddleware } from 'hono/factory';
import type { Env } from './context.ts';

type Status = 404 | 411 | 422;

/** Thrown to refuse a request. `refusesWith` decides how the response looks. */
export class Refusal extends Error {
  readonly texts: string[];
  readonly status: Status | undefined;
  /** Further fields for the response. */
  readonly more: object | undefined;

  constructor(texts: string | string[], status?: Status, more?: object) {
    super(String(texts));
    this.texts = [texts].flat();
    this.status = status;
    this.more = more;
  }
}

export const notFound = (what: string) => new Refusal(`This ${what} does not exist`, 404);
/** The app has its own translated message for this status. */
export const notAllowed = () => new Refusal('You are not allowed to do this', 411);

/**
 * Response bodies of refusals, since the app expects different fields from different routes. The status is 200, unless the
 * refusal has its own.
 */
const forms = {
  errors: (texts: string[]) => ({ error: true, errors: texts }),
  message: (texts: string[]) => ({ error: true, message: texts }),
  messageText: (texts: string[]) => ({ error: true, message: texts.join(', ') }),
  messages: (texts: string[]) => ({ error: true, messages: texts }),
  failedErrors: (texts: string[]) => ({ success: false, errors: texts }),
  failedMessages: (texts: string[]) => ({ success: false, messages: texts }),
  failedMessage: (texts: string[]) => ({ success: false, message: texts.join(', ') }),
  failedError: (texts: string[]) => ({ success: false, error: texts.join(', ') }),
};
export type RefusalForm = keyof typeof forms;

/** Middleware that chooses the response body for the refusals of a route. Without it, a refusal has status 422 and `errors`. */
export const refusesWith = (form: RefusalForm) =>
  createMiddleware<Env>(async (c, next) => {
    c.set('refusalForm', form);
    await next();
  });

export const refusalResponse = ({ texts, status, more }: Refusal, form: RefusalForm | undefined) =>
  form && status !== 404
    ? Response.json({ ...forms[form](texts), ...more }, { status: status ?? 200 })
    : Response.json({ errors: texts }, { status: status ?? 422 });
