import { createMiddleware } from 'hono/factory';
import type { Env } from './context.ts';

type Status = 404 | 411 | 422;

/** Thrown wherever a call has to say no; how the answer looks is the call's own matter. */
export class Refusal extends Error {
  readonly texts: string[];
  readonly status: Status | undefined;
  /** What the app needs beside the reason. */
  readonly more: object | undefined;

  constructor(texts: string | string[], status?: Status, more?: object) {
    super(String(texts));
    this.texts = [texts].flat();
    this.status = status;
    this.more = more;
  }
}

export const notFound = (what: string) => new Refusal(`This ${what} is unknown`, 404);
/** Its status has words of the app's own, in the user's language. */
export const notAllowed = () => new Refusal('You are not allowed to do this', 411);

/** The app reads a refusal from other fields in each family of calls. They come with status 200, unless the refusal has its own. */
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

/** Stands before a call's handler and names its form; a call without one refuses with 422 and `errors`. */
export const refusesWith = (form: RefusalForm) =>
  createMiddleware<Env>(async (c, next) => {
    c.set('refusalForm', form);
    await next();
  });

export const refusalAnswer = ({ texts, status, more }: Refusal, form: RefusalForm | undefined) =>
  form && status !== 404
    ? Response.json({ ...forms[form](texts), ...more }, { status: status ?? 200 })
    : Response.json({ errors: texts }, { status: status ?? 422 });
