/** Posted right after a sign-out: the slices that hold the account's data go back to their start. */
export type ResetStore = { type: 'RESET_STORE' };
