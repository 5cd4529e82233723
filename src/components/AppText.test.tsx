import { screen } from '@testing-library/react-native';
import { StyleSheet } from 'react-native';
import { AppText } from './AppText';
import { renderForTest } from './renderForTest';

test('no word of a Tamil caption is wider than its room', async () => {
  const customers = 'வாடிக்கையாளர்கள்';
  const widthInEms = 10.2;
  await renderForTest(<AppText room={102}>{customers}</AppText>);
  const { fontSize = 0 } = StyleSheet.flatten(screen.getByText(customers).props.style);
  expect(fontSize * widthInEms).toBeLessThan(102);
});
