/*
 * Runs the hook inside `Resend` on fake timers and moves the clock by hand, to show that the
 * seconds left follow the time passed and not the number of ticks.
 */
import {act, render, screen} from '@testing-library/react-native';
import {Text} from 'react-native';

import {moveTo} from '@/device/appState/index.memory';

import {useCountdown} from './useCountdown';

const Resend = () => <Text>{useCountdown(30).secondsLeft}</Text>;

it('the countdown goes on while the app is in the background, even if the clock is set back', () => {
  jest.useFakeTimers();
  render(<Resend />);
  const seconds = () => Number(screen.getByText(/\d/).props.children);
  /** Lets time pass without running timers, as phones do for an app in the background. */
  const beAway = (milliseconds: number) => {
    act(() => moveTo('background'));
    jest.setSystemTime(Date.now() + milliseconds);
    act(() => moveTo('active'));
  };
  for (let passed = 0; passed < 5; passed++) act(() => jest.advanceTimersByTime(1000));
  expect(seconds()).toBe(25);
  // An hour back gives -3600 seconds, which is raised to 1: 25 becomes 24. The new time is stored,
  // so the next absence is measured from it.
  beAway(-3_600_000);
  expect(seconds()).toBe(24);
  beAway(10_000);
  expect(seconds()).toBe(14);
  // 600 seconds exceed the 14 left, so the result stops at 0.
  beAway(600_000);
  expect(seconds()).toBe(0);
  jest.useRealTimers();
});
