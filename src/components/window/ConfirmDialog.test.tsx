/*
 * Runs the confirm dialog through typing, refusal, closing and opening again, with a fixed random
 * number so that the expected text is known. The first test follows one dialog through a small
 * page that holds its state; the second renders the dialog alone and asks for a reason.
 */
import { fireEvent, screen, userEvent, waitForElementToBeRemoved } from '@testing-library/react-native';
import { useState } from 'react';
import { Button } from '../Button';
import { renderForTest } from '../renderForTest';
import { ConfirmDialog } from './ConfirmDialog';

jest.useFakeTimers();
const user = userEvent.setup();

const onConfirm = jest.fn();
// The tests share this mock, and each expects no calls at first.
beforeEach(() => onConfirm.mockClear());
// Closes the messages of a test before the next one.
afterEach(() => jest.runOnlyPendingTimers());

const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));

/**
 * Keeps the dialog rendered while hidden, which lets the typed text outlive a closing. "Next"
 * swaps the record.
 */
function Page() {
  const [visible, setVisible] = useState(true);
  const [about, setAbout] = useState({ id: 1, name: 'Cow Milk' });
  return (
    <>
      <Button title="Delete" onPress={() => setVisible(true)} />
      <Button title="Next" onPress={() => setAbout({ id: 2, name: 'Buffalo Milk' })} />
      <ConfirmDialog
        visible={visible}
        onClose={() => setVisible(false)}
        title="Delete Product?"
        about={about}
        inputType="confirm"
        onConfirm={onConfirm}
      />
    </>
  );
}

test('asks for the number that it shows, and keeps the typed text while it is closed', async () => {
  // Set before rendering, since the number is drawn on the first render: this value gives 457, and
  // 0 further down gives 100.
  const random = jest.spyOn(Math, 'random').mockReturnValue(0.3967);
  await renderForTest(<Page />);
  const field = () => screen.getByLabelText('Type the number "457" to confirm');

  // The screen below can't be used.
  expect(screen.queryByRole('button', { name: 'Delete' })).toBeNull();
  await user.type(field(), '45');
  await press('Yes');
  // The snackbar and the toast both show it.
  expect(screen.getAllByText('Please enter correct value')).toHaveLength(2);
  expect(onConfirm).not.toHaveBeenCalled();

  await press('No');
  await waitForElementToBeRemoved(() => screen.queryByText('Delete Product?'));
  await press('Delete');
  expect(field()).toHaveDisplayValue('45');
  expect(screen.getByText('Cow Milk')).toBeOnTheScreen();

  // Typing adds to what is there: "45" becomes "457".
  await user.type(field(), '7');
  await press('Yes');
  expect(onConfirm).toHaveBeenCalledTimes(1);
  // The caller closes the dialog. If the request has failed, there is a new number to type.
  expect(screen.getByText('Delete Product?')).toBeOnTheScreen();
  // The number is drawn anew too, but stays 457 because the mock still returns the same value.
  expect(field()).toHaveDisplayValue('');

  // Left unconfirmed, so that the empty field at the end can only come from the change of record.
  await user.type(field(), '457');
  random.mockReturnValue(0);
  await press('No');
  await waitForElementToBeRemoved(() => screen.queryByText('Delete Product?'));
  // Another `id` changes the key of the question, which starts again with an empty field and a
  // fresh number.
  await press('Next');
  await press('Delete');
  expect(screen.getByLabelText('Type the number "100" to confirm')).toHaveDisplayValue('');
});

test('accepts any reason that is not empty', async () => {
  await renderForTest(
    <ConfirmDialog
      visible
      onClose={jest.fn()}
      title="Decline"
      inputType="inputReturn"
      inputLabel="Why"
      inputPlaceholder="Message"
      onConfirm={onConfirm}
    />,
  );
  await press('Yes');
  expect(screen.getByText('Please enter message')).toBeVisible();
  expect(onConfirm).not.toHaveBeenCalled();
  // A single space counts as a reason and is passed on untrimmed.
  await user.type(screen.getByLabelText('Why'), ' ');
  await press('Yes');
  expect(onConfirm).toHaveBeenCalledWith({ message: ' ' });
});
