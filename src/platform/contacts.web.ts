/*
 * Supplies contacts in a browser: those set in `phone`, or samples in the demo.
 */
import type { contacts as android } from './contacts';
import { isDemo, phone } from './webPhone';

const samples = [
  { id: '1', name: 'Asha Patil', phones: ['+91 98200 11001'] },
  { id: '2', name: 'Imran Shaikh', phones: ['9820011002', '022 2411 1002'] },
  { id: '3', name: 'Meena Joshi', phones: ['098200-11003'] },
];

export const contacts: typeof android = {
  // An empty list in `phone` counts as set, so no samples replace it.
  readAll: async () => phone.contacts ?? (isDemo ? samples : []),
};
