/*
 * Tests when the hook calls `retry`: first at changes of the connection with real timers, then
 * with fake timers at the late times after a reconnect.
 */
import {act, renderHook} from '@testing-library/react-native';

import {setConnected} from '@/device/reachability/index.memory';

import {reportReconnect, useRetryOnReconnect} from './useRetryOnReconnect';

it('useRetryOnReconnect retries when the network or the order channel is back, but only after a failure', () => {
  const retry = jest.fn();
  const {rerender, unmount} = renderHook(({hasFailed}: {hasFailed: boolean}) => useRetryOnReconnect(retry, hasFailed), {
    initialProps: {hasFailed: false},
  });
  const reconnect = () =>
    act(() => {
      // The listener fires only at a change from disconnected to connected, so the connection must
      // drop first.
      setConnected(false);
      setConnected(true);
    });
  reconnect();
  reportReconnect();
  expect(retry).toHaveBeenCalledTimes(0);

  rerender({hasFailed: true});
  // Still connected, so this is no change and nothing may be retried.
  act(() => setConnected(true));
  expect(retry).toHaveBeenCalledTimes(0);
  reconnect();
  expect(retry).toHaveBeenCalledTimes(1);
  act(reportReconnect);
  expect(retry).toHaveBeenCalledTimes(2);

  unmount();
  reconnect();
  expect(retry).toHaveBeenCalledTimes(2);
});

it('a request that fails after the reconnect is retried twice at most', () => {
  jest.useFakeTimers();
  let place: {unmount: () => void} | undefined;
  const retry = jest.fn(() => fail());
  /** Mounts the hook anew for each failure, like the error placeholder of a page. */
  const fail = () => {
    place?.unmount();
    place = renderHook(() => useRetryOnReconnect(retry));
  };
  reportReconnect();
  jest.advanceTimersByTime(4000);
  fail();
  // The failure came 4000 ms after the reconnect, so the timer waits 1000 ms, until 5000. That
  // retry fails at once, and the next timer waits 20,000 ms, until 25,000.
  jest.advanceTimersByTime(5000);
  expect(retry).toHaveBeenCalledTimes(1);
  jest.advanceTimersByTime(600_000);
  expect(retry).toHaveBeenCalledTimes(2);
  // No late time is left by now, so this mount starts no timer.
  fail();
  jest.advanceTimersByTime(600_000);
  expect(retry).toHaveBeenCalledTimes(2);
  jest.useRealTimers();
});
