/*
 * Runs four hooks in a test renderer and checks what they do when calls, renders and results
 * overlap. Time is simulated for the interval, while the tests of asynchronous work keep the
 * functions that settle each promise and call them by hand, so the order of events is fixed.
 * `result.current` must be read again after each `act`, since a render replaces it.
 */
import {act, renderHook} from '@testing-library/react-native';

import {useInterval} from './useInterval';
import {useLoad} from './useLoad';
import {useOneAtATime} from './useOneAtATime';
import {useToggle} from './useToggle';

it('useInterval calls the latest callback, and none while the delay is null', () => {
  jest.useFakeTimers();
  const calls: string[] = [];
  type Props = {name: string; delay: number | null};
  const {rerender, unmount} = renderHook(({name, delay}: Props) => useInterval(() => calls.push(name), delay), {
    initialProps: {name: 'first', delay: 1000},
  });
  // The two waits add up to 1200 ms, so the tick at 1000 ms comes after the rerender. If a new
  // callback restarted the interval, only 600 ms would have passed and the list would be empty.
  jest.advanceTimersByTime(600);
  rerender({name: 'second', delay: 1000});
  jest.advanceTimersByTime(600);
  expect(calls).toEqual(['second']);

  rerender({name: 'third', delay: null});
  jest.advanceTimersByTime(5000);
  rerender({name: 'fourth', delay: 1000});
  jest.advanceTimersByTime(1000);
  unmount();
  jest.advanceTimersByTime(5000);
  expect(calls).toEqual(['second', 'fourth']);
  jest.useRealTimers();
});

it('useToggle changes the value, and calls the side effect with the new value', () => {
  const sideEffect = jest.fn();
  const {result} = renderHook(() => useToggle({sideEffect}));
  act(() => result.current[1]());
  act(() => result.current[1]());
  expect([result.current[0], sideEffect.mock.calls]).toEqual([false, [[true], [false]]]);
});

it('useOneAtATime ignores calls while the work is running, and accepts the next call afterwards', async () => {
  const ends: ((isSaved: boolean) => void)[] = [];
  const save = jest.fn((_name: string) => new Promise<boolean>(resolve => ends.push(resolve)));
  const {result} = renderHook(() => useOneAtATime(save));
  // Both calls happen before React can render again, so a check of the rendered flag alone would
  // let "second" through. `forEach` also passes an index and the array, which must not reach
  // `save`.
  act(() => ['first', 'second'].forEach(result.current[0]));
  expect([save.mock.calls, result.current.slice(1)]).toEqual([[['first']], [true, 'first']]);

  await act(async () => ends[0]?.(false));
  expect(result.current.slice(1)).toEqual([false, undefined]);
  act(() => void result.current[0]('third'));
  expect(save).toHaveBeenLastCalledWith('third');
});

it('useLoad loads at first and whenever a dependency changes, and its flags describe the newest load only', async () => {
  const requests: {shopId: number; succeed: () => void; fail: (failure: Error) => void}[] = [];
  const send = (shopId: number) => new Promise<void>((succeed, fail) => void requests.push({shopId, succeed, fail}));
  const {result, rerender} = renderHook(({shopId}: {shopId: number}) => useLoad(() => send(shopId), [shopId]), {
    initialProps: {shopId: 1},
  });
  const state = () => result.current.slice(1);
  rerender({shopId: 1});
  rerender({shopId: 2});
  expect([requests.map(({shopId}) => shopId), state()]).toEqual([
    [1, 2],
    [false, true],
  ]);
  // Shop 1 fails after shop 2 was requested, so the flags (failed, loading) must not change.
  await act(async () => requests[0]?.fail(new Error('Late')));
  expect(state()).toEqual([false, true]);
  await act(async () => requests[1]?.fail(new Error('No')));
  expect(state()).toEqual([true, false]);

  act(() => void result.current[0]());
  expect(state()).toEqual([false, true]);
  await act(async () => requests[2]?.succeed());
  expect(state()).toEqual([false, false]);
  await act(async () => {
    // The request is sent during the call, so `requests[3]` exists on the next line. The rejection
    // must reach the caller as well as the flags.
    const again = result.current[0]();
    requests[3]?.fail(new Error('Told to the caller, too'));
    await expect(again).rejects.toThrow('Told');
  });
  expect(state()).toEqual([true, false]);
});
