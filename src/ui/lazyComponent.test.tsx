/*
 * Lets the first load fail and the second succeed, on fake time, to follow the placeholder from
 * the failure to the page.
 */
import {act, render, screen} from '@testing-library/react-native';
import {Text} from 'react-native';

import {t} from '@/i18n/i18n';

import {lazyComponent} from './lazyComponent';
import {WaitingPage} from './WaitingPage';

it('if the code doesn’t load, the failure shows, and loading is retried', async () => {
  jest.useFakeTimers();
  const load = jest.fn(async () => ({default: () => <Text>The page</Text>}));
  load.mockRejectedValueOnce(new Error('No network'));
  const Page = lazyComponent(load, WaitingPage);
  render(<Page />);
  // At 500 ms the retry, due 1000 ms after the failure, is still ahead; 1000 ms later it has run.
  await act(() => jest.advanceTimersByTimeAsync(500));
  expect(screen.getByText(t('common.try_again'))).toBeVisible();
  await act(() => jest.advanceTimersByTimeAsync(1000));
  expect(screen.getByText('The page')).toBeVisible();
  expect(load).toHaveBeenCalledTimes(2);
  jest.useRealTimers();
});
