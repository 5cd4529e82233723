/** How the owner answers a request. */
export type RequestAnswer = 'active' | 'declined';

/** What each answer means; in English in every language. */
export const descriptionsMsg: Record<RequestAnswer, string> = {
  active: 'Once the subscription will be activated, it would not be reversed.',
  declined: 'Are you sure want to decline',
};

/** The service's words begin with small letters. One that is missing must not take the whole list along. */
export const capital = (text?: string | null) => (text ? text.charAt(0).toUpperCase() + text.slice(1).toLowerCase() : '');
