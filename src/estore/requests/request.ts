/** How the owner answers a request. */
export type RequestAnswer = 'active' | 'declined';

/** What each answer means; in English in every language. */
export const descriptionsMsg: Record<RequestAnswer, string> = {
  active: 'Once the subscription will be activated, it would not be reversed.',
  declined: 'Are you sure want to decline',
};
