/*
 * Tests the search sheet through what the user sees: which names remain for a typed text, what a
 * choice reports, and when the footer gives way to the keyboard. Keyboard events are emitted by
 * hand, as no real keyboard opens here.
 */
import { act, fireEvent, screen, userEvent } from '@testing-library/react-native';
import { DeviceEventEmitter } from 'react-native';
import { renderForTest } from '../renderForTest';
import { SearchModal } from './SearchModal';

jest.useFakeTimers();
const user = userEvent.setup();

const data = [
  { id: undefined, name: 'None' },
  { id: 1, name: 'Ram Kumar' },
  { id: 2, name: 'Shriram' },
  { id: 3, name: 'Sunita' },
];
/**
 * Gives the names on screen in the order of `data`, so it proves which rows are present but not
 * how they are sorted.
 */
const listed = () => data.map(({ name }) => name).filter((name) => screen.queryByText(name));

test('finds parts of names in upper or lower case, and closes after a choice', async () => {
  const onSelect = jest.fn();
  const onClose = jest.fn();
  await renderForTest(<SearchModal visible onClose={onClose} data={data} onSelect={onSelect} />);
  expect(listed()).toEqual(['None', 'Ram Kumar', 'Shriram', 'Sunita']);

  const field = screen.getByLabelText('Search...');
  await user.type(field, 'RAM');
  expect(listed()).toEqual(['Ram Kumar', 'Shriram']);
  // Typing adds to the field, so the search is now "RAM " and its space counts: "Shriram" has
  // nothing after "ram".
  await user.type(field, ' ');
  expect(listed()).toEqual(['Ram Kumar']);

  await user.type(field, 'x');
  expect(screen.getByText('Record Not Found')).toBeOnTheScreen();

  await user.clear(field);
  await fireEvent.press(screen.getByText('None'));
  // An undefined id is a valid choice and must reach the caller.
  expect(onSelect).toHaveBeenCalledWith(undefined, 'None');
  expect(onClose).toHaveBeenCalledTimes(1);
});

test('while the user types, the found rows get the space of the close button', async () => {
  await renderForTest(<SearchModal visible onClose={() => undefined} data={data} onSelect={() => undefined} />);
  await fireEvent(screen.getByLabelText('Search...'), 'focus');
  // Focus alone keeps the footer; it goes only when the keyboard is up too.
  expect(screen.getByText('CLOSE')).toBeOnTheScreen();
  await act(() => DeviceEventEmitter.emit('keyboardDidShow', { endCoordinates: { height: 250 } }));
  expect(screen.queryByText('CLOSE')).toBeNull();
  await act(() => DeviceEventEmitter.emit('keyboardDidHide', {}));
  expect(screen.getByText('CLOSE')).toBeOnTheScreen();
});
