type Text = string | string[];

/** How the service says no, be it with an error status or in an answer that looks good: the field differs from call to call. */
export type Refusal = { errors?: Text | { full_messages: Text }; messages?: Text; message?: Text; error?: Text | boolean };

/** An answer with a flag that tells whether it went well, and a text either way. */
export type Outcome = Refusal & { success: boolean };

/** What a refusal says. The first field that is there decides, also when it holds nothing that can be shown. */
export function reasonOf({ errors, messages, message, error }: Refusal, between = ', ') {
  const reasons = errors && typeof errors === 'object' && 'full_messages' in errors ? errors.full_messages : errors;
  const reason = reasons ?? messages ?? message ?? error;
  const text = Array.isArray(reason) ? reason.join(between) : reason;
  return typeof text === 'string' && text ? text : undefined;
}
