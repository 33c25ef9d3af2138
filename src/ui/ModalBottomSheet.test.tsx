import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {Modal, StyleSheet} from 'react-native';

import {ModalBottomSheet} from './ModalBottomSheet';

beforeEach(() => {
  jest.useFakeTimers();
});
afterEach(() => {
  jest.useRealTimers();
});

/** Drags the sheet over these places, one every 16 ms, and lets go. */
function drag(...places: number[]) {
  const sheet = screen.getByTestId('sheet');
  const send = (event: string, pageY: number, timestamp: number) =>
    fireEvent(sheet, event, {nativeEvent: {pageY, timestamp}});
  send('responderGrant', 0, 0);
  places.forEach((place, step) => send('responderMove', place, 16 * (step + 1)));
  send('responderRelease', places.at(-1) ?? 0, 16 * (places.length + 1));
  act(() => jest.advanceTimersByTime(300));
}

it('opens at rest again after it slid out', () => {
  const translateY = () => StyleSheet.flatten(screen.getByTestId('sheet').props.style).transform[0].translateY;
  const {rerender} = render(<ModalBottomSheet visible testID="sheet" />);
  drag(4, 16);
  expect(translateY()).toBeGreaterThan(0);
  rerender(<ModalBottomSheet testID="sheet" />);
  rerender(<ModalBottomSheet visible testID="sheet" />);
  expect(translateY()).toBe(0);
});

it('tells nothing more when a choice closed it while it slid out', () => {
  const onDismiss = jest.fn();
  const {rerender} = render(<ModalBottomSheet visible onDismiss={onDismiss} />);
  act(() => screen.UNSAFE_getByType(Modal).props.onRequestClose());
  act(() => jest.advanceTimersByTime(10));
  rerender(<ModalBottomSheet onDismiss={onDismiss} />);
  act(() => jest.advanceTimersByTime(300));
  expect(onDismiss).not.toHaveBeenCalled();
});

it.each([
  ['a quick flick sends it away', [4, 16], false, 1],
  ['a long slow drag springs back', [100, 200, 295, 300], false, 0],
  ['nothing moves it upwards', [-10, -50], false, 0],
  ['nor at all when it may not go', [4, 16], true, 0],
])('%s', (_, places, disableOnDismiss, dismissals) => {
  const onDismiss = jest.fn();
  render(<ModalBottomSheet visible testID="sheet" onDismiss={onDismiss} disableOnDismiss={disableOnDismiss} />);
  drag(...places);
  expect(onDismiss).toHaveBeenCalledTimes(dismissals);
});
