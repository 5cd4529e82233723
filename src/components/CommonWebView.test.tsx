/*
 * Renders `CommonWebView` over a mocked web view, reports a load error through `onError`, and
 * checks that "Try again" renders the same address once more and takes the message away.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { CommonWebView } from './CommonWebView';
import { renderForTest } from './renderForTest';

const mockPage = jest.fn((_: { onError: () => void }) => null);
// The arrow reads `mockPage` only at render time, since Jest moves this call above the constant.
jest.mock('react-native-webview', () => ({ WebView: (props: { onError: () => void }) => mockPage(props) }));

test('a page that failed to load can be loaded again', async () => {
  await renderForTest(<CommonWebView url="https://service/policy" />);
  await act(async () => mockPage.mock.lastCall?.[0].onError());
  expect(screen.getByText('This could not be loaded.')).toBeOnTheScreen();
  // Forgets the first render, so that the expectation below can be met only by the retry.
  mockPage.mockClear();
  await fireEvent.press(screen.getByText('Try again'));
  expect(mockPage).toHaveBeenCalledWith(expect.objectContaining({ source: { uri: 'https://service/policy' } }));
  expect(screen.queryByText('This could not be loaded.')).toBeNull();
});
