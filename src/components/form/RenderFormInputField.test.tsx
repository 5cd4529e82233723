/*
 * Drives a one-field form through typing, saving and correcting, and reads the error from the hint
 * that screen readers get. The form checks its rules at the first press of Save and then at every
 * change, so the order of the steps matters: the same short number shows no error before that
 * press and one after it.
 */
import { fireEvent, screen, userEvent } from '@testing-library/react-native';
import { useForm } from 'react-hook-form';
import { AccessibilityInfo } from 'react-native';
import { Button } from '../Button';
import { renderForTest } from '../renderForTest';
import { RenderFormInputField } from './RenderFormInputField';
import { phoneNumber, required } from './validators';

jest.useFakeTimers();
const user = userEvent.setup();

/**
 * Wrapped in an arrow function below, because `handleSubmit` also passes the event, and
 * `toHaveBeenCalledWith` would fail on a second argument.
 */
const save = jest.fn();
function Form() {
  const { control, handleSubmit } = useForm({ defaultValues: { products: [{ mobileNo: '' }] } });
  return (
    <>
      <RenderFormInputField control={control} name="products.0.mobileNo" label="Mobile" required optional rules={[required, phoneNumber]} />
      <Button title="Save" onPress={() => handleSubmit((values) => save(values))()} />
    </>
  );
}

test('shows and announces errors from the first submit on, and updates them while the user types', async () => {
  const announce = jest.spyOn(AccessibilityInfo, 'announceForAccessibility');
  await renderForTest(<Form />);
  expect(screen.getByText('Mobile *')).toBeVisible();
  const field = screen.getByLabelText('Mobile');
  expect(field.props.accessibilityLabelledBy).toBe(screen.getByText('Mobile *').props.id);
  // A function, so that each check reads the hint of the latest render.
  const error = () => field.props.accessibilityHint;

  await user.type(field, '98');
  expect(error()).toBeUndefined();
  await fireEvent.press(screen.getByRole('button', { name: 'Save' }));
  expect(error()).toBe('Invalid phone number, must be 10 digits');
  // An empty text passes `phoneNumber`, so only `required` can report it.
  await user.clear(field);
  expect(error()).toBe('Required');
  expect(announce).toHaveBeenLastCalledWith('Mobile: Required');
  await user.type(field, '9876543210');
  expect(error()).toBeUndefined();

  await fireEvent.press(screen.getByRole('button', { name: 'Save' }));
  expect(save).toHaveBeenCalledWith({ products: [{ mobileNo: '9876543210' }] });
});
