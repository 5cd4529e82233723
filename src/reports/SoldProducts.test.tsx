import { render, screen } from '@testing-library/react-native';
import { SoldProducts } from './SoldProducts';

const sold = (product_name: string) => ({ product_name, price: 50, total_quantity: 1, total_product_price: 50 });

test('a card that a list uses again for the next customer keeps no row of the one before, though two products have one name', async () => {
  const { rerender } = await render(<SoldProducts products={['Curd', 'Cow Milk', 'Cow Milk'].map(sold)} />);
  expect(screen.getAllByText('Cow Milk')).toHaveLength(2);
  await rerender(<SoldProducts products={['Cow Milk'].map(sold)} />);
  expect(screen.getAllByText('Cow Milk')).toHaveLength(1);
});
