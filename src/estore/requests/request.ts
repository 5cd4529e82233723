/** How the owner answers a request. */
export type RequestAnswer = 'active' | 'declined';

/** The explanation of each answer. It is English in every language. */
export const descriptionsMsg: Record<RequestAnswer, string> = {
  active: 'Once the subscription will be activated, it would not be reversed.',
  declined: 'Are you sure want to decline',
};
