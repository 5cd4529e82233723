/*
 * Checks that an error leaves the style of a `selectTextOnFocus` input unchanged, since the
 * `reach` chosen by `Field` feeds into the input's minimum height, padding and margin.
 */
import { screen } from '@testing-library/react-native';
import { StyleSheet } from 'react-native';
import { renderForTest } from '../renderForTest';
import { Field } from './Field';

test('a field that selects its text keeps its height when its error goes', async () => {
  await renderForTest(
    <>
      <Field label="Wrong" error="Required" selectTextOnFocus />
      <Field label="Right" selectTextOnFocus />
    </>,
  );
  const [wrong, right] = ['Wrong', 'Right'].map((label) => StyleSheet.flatten(screen.getByLabelText(label).props.style));
  expect(wrong).toEqual(right);
});
