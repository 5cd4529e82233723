import type { Seller } from '../../core/slices/milkCollection/sellers';
import { type BuyingEvent, buyingReducer, type Context, type Form, figures, initialForm, type NumberField } from './buying';

/**
 * The form, and the input for the next purchase. Users don't wait for the response to a purchase: they type the next one into the code field,
 * which has the focus meanwhile.
 */
type State = {
  form: Form;
  /**
   * The input of the code field while a purchase is in flight, and then until the next figure has the focus. The Enter key has ended each word
   * except the last.
   */
  typedAhead?: readonly string[];
};

export const initialState = (first?: Seller): State => ({ form: initialForm(first) });

/** Passes events on to the form, but holds back the input for the next purchase until the response. */
export function typingAheadReducer(state: State, event: BuyingEvent, context: Context): State {
  const { form, typedAhead } = state;
  if (typedAhead && (event.type === 'typed' || event.type === 'enter') && event.field === 'code') {
    // Without new input, this is a repeated press of the Enter key. Ignore it.
    if (event.type === 'enter' && !typedAhead.at(-1)) return state;
    const words = event.type === 'enter' ? [...typedAhead, ''] : [...typedAhead.slice(0, -1), event.text];
    return form.sent ? { form, typedAhead: words } : replay(form, words, context);
  }

  const next = buyingReducer(form, event, context);
  if (next.sent) return { form: next, typedAhead: form.sent ? typedAhead : [''] };
  switch (event.type) {
    case 'saved': {
      // After the last seller in the queue, drop the input: it was meant as the figures of a next one, not as a code.
      const isLast = form.sent?.andNext && next.focus.field === 'code';
      return isLast ? { form: next } : replay(next, typedAhead ?? [], context);
    }
    // These events also happen while the focus is still on its way to the next figure.
    case 'paused':
    case 'blurred':
      return { form: next, typedAhead };
    // The purchase was refused, or another input shows that the focus has moved.
    default:
      return { form: next };
  }
}

/** The fields in the order in which they are typed. */
const fields: readonly NumberField[] = ['code', ...figures];

/** Types the words into the fields that they were meant for, as far as possible. */
function replay(form: Form, [word = '', ...rest]: readonly string[], context: Context): State {
  const { field } = form.focus;
  if (field === 'code' && word === '') return { form };
  const typed = buyingReducer(form, { type: 'typed', field, text: word }, context);
  // Until the next figure has the focus, the code field still takes its input.
  if (rest.length === 0) return { form: typed, typedAhead: field === 'code' ? undefined : [word] };

  const next = buyingReducer(typed, { type: 'enter', field }, context);
  if (next.sent) return { form: next, typedAhead: rest };
  // After an unknown code, a wrong figure or a missing price, drop the rest, since it would end up in the wrong field.
  if (fields.indexOf(next.focus.field) <= fields.indexOf(field)) return { form: next };
  return next.focus.field === 'rate' ? { form: next, typedAhead: [''] } : replay(next, rest, context);
}
