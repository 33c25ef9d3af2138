/*
 * Redraws a `memo` component with a new `id` before reporting a reconnect, and expects the effect
 * event to ask for 2, not for the first `id`.
 */
import {act, render} from '@testing-library/react-native';

import {reportReconnect, useRetryOnReconnect} from '@/base/useRetryOnReconnect';

import {memo} from './memo';

const ask = jest.fn();

const Shop = memo(({id}: {id: number}) => {
  useRetryOnReconnect(() => ask(id));
  return null;
});

it('an effect event in a memo component uses the newest props', () => {
  const {rerender} = render(<Shop id={1} />);
  rerender(<Shop id={2} />);
  act(reportReconnect);
  expect(ask.mock.calls).toEqual([[2]]);
});
