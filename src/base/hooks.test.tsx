import {act, renderHook} from '@testing-library/react-native';

import {useInterval} from './useInterval';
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
