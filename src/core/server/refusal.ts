type Text = string | string[];

/** The reason in a refusal, which may have an error status or 200. Which field holds it differs from request to request. */
export type Refusal = { errors?: Text | { full_messages: Text }; messages?: Text; message?: Text; error?: Text | boolean };

/** Parses the body of a refusal. It may be empty, or an HTML page from a gateway. */
export function refusalIn(body: string): Refusal {
  try {
    return JSON.parse(body) ?? {};
  } catch {
    return {};
  }
}

/** A response with a success flag, and a text either way. */
export type Outcome = Refusal & { success: boolean };

/** Returns the text of a refusal. The first field that is present decides, even if its value can't be shown. */
export function reasonOf({ errors, messages, message, error }: Refusal, between = ', ') {
  const reasons = errors && typeof errors === 'object' && 'full_messages' in errors ? errors.full_messages : errors;
  const reason = reasons ?? messages ?? message ?? error;
  const text = Array.isArray(reason) ? reason.join(between) : reason;
  return typeof text === 'string' && text ? text : undefined;
}
