import {act, render, screen} from '@testing-library/react-native';
import {Text} from 'react-native';

import {moveTo} from '@/device/appState/index.memory';

import {useCountdown} from './useCountdown';

const Resend = () => <Text>{useCountdown(30).left}</Text>;

it('counts on while the app is away, also where the clock was put back', () => {
  jest.useFakeTimers();
  render(<Resend />);
  const seconds = () => Number(screen.getByText(/\d/).props.children);
  /** Phones stop timers meanwhile. */
  const beAway = (milliseconds: number) => {
    act(() => moveTo('background'));
    jest.setSystemTime(Date.now() + milliseconds);
    act(() => moveTo('active'));
  };
  for (let passed = 0; passed < 5; passed++) act(() => jest.advanceTimersByTime(1000));
  expect(seconds()).toBe(25);
  beAway(-3_600_000);
  expect(seconds()).toBe(24);
  beAway(10_000);
  expect(seconds()).toBe(14);
  beAway(600_000);
  expect(seconds()).toBe(0);
  jest.useRealTimers();
});
