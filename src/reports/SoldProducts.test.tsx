/*
 * Checks that the product table drops old rows when the same mounted card gets other products.
 */
import { render, screen } from '@testing-library/react-native';
import { SoldProducts } from './SoldProducts';

/**
 * Equal names give fully equal rows, so nothing in their content tells them apart.
 */
const sold = (product_name: string) => ({ product_name, price: 50, total_quantity: 1, total_product_price: 50 });

test('shows no rows of the previous customer when a list reuses the card, even if two products have the same name', async () => {
  const { rerender } = await render(<SoldProducts products={['Curd', 'Cow Milk', 'Cow Milk'].map(sold)} />);
  expect(screen.getAllByText('Cow Milk')).toHaveLength(2);
  await rerender(<SoldProducts products={['Cow Milk'].map(sold)} />);
  expect(screen.getAllByText('Cow Milk')).toHaveLength(1);
});
