/*
 * Checks what `LoadingScreen` shows in each state and when its buttons work. The callbacks write
 * into the shared `log`, so one comparison proves both which of them ran and in what order.
 * `FailingPage` plays an owner whose reload ends after 500 ms while `isError` stays true. The log
 * and the flags outlive a test, so both are emptied before the next one.
 */
import {act, fireEvent, screen} from '@testing-library/react-native';
import {useState} from 'react';
import {ScrollView} from 'react-native';

import {t} from '@/i18n/i18n';
import {renderNavigation} from '@/testing/navigation';
import {flagsOn} from '@/testing/session';

import {AppText} from './AppText';
import {LoadingScreen} from './LoadingScreen';
import {registerSupportDesk} from './supportDesk';

const log: string[] = [];
beforeEach(() => {
  log.length = 0;
  flagsOn.clear();
});
// Only one test fakes the timers, but the real ones must come back even if it fails halfway.
afterEach(() => jest.useRealTimers());

/** A page whose reload fails again. */
function FailingPage() {
  const [isFetching, setIsFetching] = useState(false);
  const refresh = () => {
    log.push('refresh');
    setIsFetching(true);
    setTimeout(() => setIsFetching(false), 500);
  };
  return <LoadingScreen isError isFetching={isFetching} onRefresh={refresh} onSendLog={() => log.push('report')} />;
}

test('report and retry are disabled for three seconds after a report, also if the reload fails sooner', () => {
  jest.useFakeTimers();
  flagsOn.add('mainmenu-api-error-ui');
  renderNavigation({page: FailingPage});
  const retry = () => screen.getByRole('button', {name: t('error.try_again')});
  const report = () => screen.getByRole('button', {name: t('common.errorPopup.sendLog')});

  fireEvent.press(report());
  expect(log).toEqual(['report', 'refresh']);
  // The reload ended at 500 ms, so at 2900 ms only the cooldown can still disable the buttons: two
  // of its three ticks have passed. The third comes before 3100 ms.
  act(() => jest.advanceTimersByTime(2900));
  for (const button of [retry(), report()]) expect(button).toBeDisabled();
  act(() => jest.advanceTimersByTime(200));
  for (const button of [retry(), report()]) expect(button).toBeEnabled();
  // A retry alone starts no cooldown, so both buttons work as soon as its reload of 500 ms is
  // over.
  fireEvent.press(retry());
  act(() => jest.advanceTimersByTime(600));
  for (const button of [retry(), report()]) expect(button).toBeEnabled();
});

test('a failure with an explanation, such as a missing network, has no report button', () => {
  // The flag is on, so only the explanation can be the reason that the button is absent.
  flagsOn.add('mainmenu-api-error-ui');
  renderNavigation({
    page: () => <LoadingScreen isError explanation="No network" isFetching={false} onRefresh={() => {}} />,
  });
  expect(screen.getByText('No network')).toBeVisible();
  expect(screen.queryByText(t('common.errorPopup.sendLog'))).toBeNull();
});

test('an account without shops can contact support, and a failed load can be retried', () => {
  registerSupportDesk(({useCase}) => log.push(useCase));
  renderNavigation({page: FailingPage});
  // The feature flag for reports is off.
  expect(screen.queryByText(t('common.errorPopup.sendLog'))).toBeNull();
  fireEvent.press(screen.getByRole('button', {name: t('error.try_again')}));
  screen.unmount();
  // Neither an error nor children: this is how an account without shops looks to the screen.
  renderNavigation({page: () => <LoadingScreen isFetching={false} onRefresh={() => {}} />});
  fireEvent.press(screen.getByText(t('error.contactCustomerSupportButton')));
  expect(log).toEqual(['refresh', 'EMPTY_RESTAURANT_BOUND']);
});

// `isError` is set in both cases, which also proves that children win over an error.
test.each([
  [true, false],
  [false, true],
])('content shows and scrolls only while nothing loads (loading: %s)', (isFetching, isShown) => {
  const Page = () => (
    <LoadingScreen isError isFetching={isFetching} onRefresh={() => {}}>
      <AppText>No deals</AppText>
    </LoadingScreen>
  );
  renderNavigation({page: Page});
  expect(Boolean(screen.queryByText('No deals'))).toBe(isShown);
  expect(screen.UNSAFE_getByType(ScrollView).props.scrollEnabled).toBe(isShown);
});
