/*
 * Drives the sheet with made-up touches and close requests, then checks where it stands and how
 * often `onDismiss` ran. The fake timers are needed throughout, since closing is an animation and
 * `onDismiss` comes only at its end.
 */
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {Modal, StyleSheet} from 'react-native';

import {ModalBottomSheet} from './ModalBottomSheet';

beforeEach(() => {
  jest.useFakeTimers();
});
afterEach(() => {
  jest.useRealTimers();
});

/** Drags the sheet to these vertical positions, one every 16 ms, and lets go. */
function drag(...positions: number[]) {
  const sheet = screen.getByTestId('sheet');
  const send = (event: string, pageY: number, timestamp: number) =>
    fireEvent(sheet, event, {nativeEvent: {pageY, timestamp}});
  send('responderGrant', 0, 0);
  positions.forEach((position, step) => send('responderMove', position, 16 * (step + 1)));
  send('responderRelease', positions.at(-1) ?? 0, 16 * (positions.length + 1));
  // Outlasts the slide of 200 ms, so a dismissal has been reported when `drag` returns.
  act(() => jest.advanceTimersByTime(300));
}

it('a sheet that was flicked away opens in its normal position again', () => {
  const translateY = () => StyleSheet.flatten(screen.getByTestId('sheet').props.style).transform[0].translateY;
  const {rerender} = render(<ModalBottomSheet visible testID="sheet" />);
  drag(4, 16);
  expect(translateY()).toBeGreaterThan(0);
  // The flick left the sheet moved down while still `visible`. Hiding and showing it must reset
  // that offset.
  rerender(<ModalBottomSheet testID="sheet" />);
  rerender(<ModalBottomSheet visible testID="sheet" />);
  expect(translateY()).toBe(0);
});

it('onDismiss isn’t called if the owner closes the sheet while it slides out', () => {
  const onDismiss = jest.fn();
  const {rerender} = render(<ModalBottomSheet visible onDismiss={onDismiss} />);
  act(() => screen.UNSAFE_getByType(Modal).props.onRequestClose());
  // The owner hides the sheet 10 ms into the slide. The animation must then end as unfinished,
  // because `dismiss` reports only finished ones.
  act(() => jest.advanceTimersByTime(10));
  rerender(<ModalBottomSheet onDismiss={onDismiss} />);
  act(() => jest.advanceTimersByTime(300));
  expect(onDismiss).not.toHaveBeenCalled();
});

// Distance alone must not close the sheet: the drag covers 300 but ends with 5 in 16 ms, the flick
// covers 16 and ends with 12.
it.each([
  ['a quick flick closes the sheet', [4, 16], false, 1],
  ['after a long slow drag the sheet springs back', [100, 200, 295, 300], false, 0],
  ['an upward drag doesn’t close the sheet', [-10, -50], false, 0],
  ['a flick doesn’t close a sheet with disableOnDismiss', [4, 16], true, 0],
])('%s', (_, positions, disableOnDismiss, dismissals) => {
  const onDismiss = jest.fn();
  render(<ModalBottomSheet visible testID="sheet" onDismiss={onDismiss} disableOnDismiss={disableOnDismiss} />);
  drag(...positions);
  expect(onDismiss).toHaveBeenCalledTimes(dismissals);
});
