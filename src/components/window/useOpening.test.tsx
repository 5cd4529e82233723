/*
 * Checks through a small form and screen that each opening mounts the content anew, and through
 * the bare hook that an outdated `close` has no effect.
 */
import { act, fireEvent, render, renderHook, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { Text, TextInput } from 'react-native';
import { useOpening } from './useOpening';

function Form({ name, onClose }: { name: string; onClose: () => void }) {
  // State takes `name` only at mounting, so "Curd" can come back only if the form is mounted anew.
  const [typed, setTyped] = useState(name);
  return <TextInput accessibilityLabel="Name" value={typed} onChangeText={setTyped} onBlur={onClose} />;
}

function Screen() {
  const edited = useOpening<string>();
  return (
    <>
      <Text onPress={() => edited.open('Curd')}>Edit</Text>
      {edited.render((window, name) => (
        <Form {...window} name={name} />
      ))}
    </>
  );
}

test('a form starts afresh each time it opens, even for the same record', async () => {
  await render(<Screen />);
  await fireEvent.press(screen.getByText('Edit'));
  await fireEvent.changeText(screen.getByLabelText('Name'), 'Butter');
  // Blur calls `onClose`, which hides the window but keeps it mounted, so the typed "Butter" is
  // still there.
  await fireEvent(screen.getByLabelText('Name'), 'blur');
  expect(screen.getByLabelText('Name')).toHaveDisplayValue('Butter');
  await fireEvent.press(screen.getByText('Edit'));
  expect(screen.getByLabelText('Name')).toHaveDisplayValue('Curd');
});

test('a late close does not close a form that was opened since', async () => {
  const { result } = await renderHook(() => useOpening<string>());
  await act(() => result.current.open('Curd'));
  // Taken before the second opening, so it compares with the first count.
  const { close } = result.current;
  await act(() => result.current.close());
  await act(() => result.current.open('Butter'));
  await act(() => close());
  expect(result.current).toMatchObject({ subject: 'Butter', visible: true });
});
