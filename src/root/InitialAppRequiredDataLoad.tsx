import { useEffect } from 'react';
import { apiGet } from '../core/apiClient';
import type { Customer } from '../core/slices/customers';
import type { MilkmanProduct } from '../core/slices/milkmanDairyItems';
import { post } from '../core/store';

/** What nearly every screen of a signed-in user reads, loaded once in the background. */
export function InitialAppRequiredDataLoad() {
  useEffect(() => {
    void loadProducts();
    void loadCustomers();
  }, []);
  return null;
}

async function loadProducts() {
  const answer = await apiGet<MilkmanProduct[]>('/api/v1/milkman_products');
  if (answer.ok) post({ type: 'MILKMAN_DAIRY_ITEMS', data: answer.data });
}

async function loadCustomers() {
  const answer = await apiGet<{ customers: Customer[]; positions: number[] }>('/api/v1/customers/active_customers');
  if (answer.ok) post({ type: 'GET_CUSTOMERS', ...answer.data });
}
