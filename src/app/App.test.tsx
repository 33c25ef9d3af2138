import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {Text} from 'react-native';

import {userLog} from '@/base/userLog';
import {reported} from '@/device/crashReports/index.memory';
import {fail} from '@/device/scriptErrors/index.memory';
import {shown, splash} from '@/device/splash/index.memory';
import {t} from '@/i18n/i18n';
import {eventAppReady} from '@/store/state/appReady';
import {stopTimers} from '@/testing/waiting';
import {App} from './App';
import {AppContent} from './AppContent';
import {store} from './store';

jest.mock('react-native-safe-area-context', () => require('react-native-safe-area-context/jest/mock').default);
jest.mock('./AppContent', () => ({AppContent: jest.fn()}));

const Drawn = () => <Text>The app</Text>;
const Broken = () => {
  throw new Error('No such dish');
};

const title = () => t('common.errorFallback.title');
const refresh = () => fireEvent.press(screen.getByText(t('common.errorFallback.refresh')));

beforeEach(() => {
  jest.mocked(AppContent).mockImplementation(Drawn);
  reported.lines.length = 0;
  reported.errors.length = 0;
  jest.spyOn(console, 'error').mockImplementation(() => {});
});

it('an uncaught error opens the crash screen, whose button shows the app again', () => {
  const record = jest.spyOn(userLog, 'record');
  render(<App />);
  act(() => fail(new Error('Out of rice')));
  expect(screen.getByText(title())).toBeVisible();
  expect(screen.queryByText('The app')).toBeNull();
  expect(reported).toMatchObject({lines: ['OMX CrashNo stack trace available'], errors: [new Error('Out of rice')]});

  refresh();
  expect(screen.getByText('The app')).toBeVisible();
  expect(record.mock.calls.map(([tag]) => tag)).toEqual(['OMX_Crash', 'Refresh Error Boundry']);
});

it('a render error opens the crash screen, and is reported with at most seven lines of its stack', () => {
  jest.mocked(AppContent).mockImplementation(Broken);
  render(<App />);
  expect(screen.getByText(title())).toBeVisible();
  expect(reported.errors).toEqual([new Error('No such dish')]);
  expect(reported.lines).toHaveLength(1);
  expect(reported.lines[0]?.split('\n').length).toBeLessThanOrEqual(7);

  jest.mocked(AppContent).mockImplementation(Drawn);
  refresh();
  expect(screen.getByText('The app')).toBeVisible();
});

it('after a crash the app starts again by itself, with a longer pause each time', () => {
  const tomorrow = jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 24 * 60 * 60 * 1000);
  stopTimers();
  render(<App />);
  for (const pause of [5000, 10_000, 20_000]) {
    act(() => fail(new Error('Out of rice')));
    act(() => void jest.advanceTimersByTime(pause - 1));
    expect(screen.queryByText('The app')).toBeNull();
    act(() => void jest.advanceTimersByTime(1));
    expect(screen.getByText('The app')).toBeVisible();
  }
  jest.useRealTimers();
  tomorrow.mockRestore();
});

it.each([
  ['is ready', eventAppReady.setIsAppReady],
  ["can't start", eventAppReady.setStartFailed],
])('the splash screen closes once the app %s, even if there is a crash screen below', (_, tell) => {
  splash.keep();
  render(<App />);
  act(() => fail(new Error('Too early')));
  expect(shown.value).toBe(true);
  act(() => void store.dispatch(tell(true)));
  expect(shown.value).toBe(false);
  act(() => void store.dispatch(tell(false)));
});
