import {act, renderHook} from '@testing-library/react-native';

import {useInterval} from './useInterval';
import {useOneAtATime} from './useOneAtATime';
import {useToggle} from './useToggle';

it('calls the latest callback, and nothing while there is no delay', () => {
  jest.useFakeTimers();
  const calls: string[] = [];
  type Props = {name: string; delay: number | null};
  const {rerender, unmount} = renderHook(({name, delay}: Props) => useInterval(() => calls.push(name), delay), {
    initialProps: {name: 'first', delay: 1000},
  });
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

it('turns over, and tells the side effect the new value', () => {
  const sideEffect = jest.fn();
  const {result} = renderHook(() => useToggle({sideEffect}));
  act(() => result.current[1]());
  act(() => result.current[1]());
  expect([result.current[0], sideEffect.mock.calls]).toEqual([false, [[true], [false]]]);
});

it('saves once however often it is pressed, and again afterwards', async () => {
  const ends: ((isSaved: boolean) => void)[] = [];
  const save = jest.fn((_name: string) => new Promise<boolean>(resolve => ends.push(resolve)));
  const {result} = renderHook(() => useOneAtATime(save));
  act(() => ['first', 'second'].forEach(result.current[0]));
  expect([save.mock.calls, result.current.slice(1)]).toEqual([[['first']], [true, 'first']]);

  await act(async () => ends[0]?.(false));
  expect(result.current.slice(1)).toEqual([false, undefined]);
  act(() => result.current[0]('third'));
  expect(save).toHaveBeenLastCalledWith('third');
});
