/*
 * Offers the same two calls on localStorage, wrapped in promises to match.
 */
import type { storage as android } from './storage';

export const storage: typeof android = {
  get: async (key) => localStorage.getItem(key),
  set: async (key, value) => localStorage.setItem(key, value),
};
