/*
 * Checks that the badge depends on the weekday, the week and the shop, with the app's store and a
 * fake clock. Each `isDue` renders the hook anew, since moving the clock alone re-renders nothing.
 */
import {act, renderHook} from '@testing-library/react-native';
import type {ReactNode} from 'react';
import {Provider} from 'react-redux';
import {store} from '@/app/store';
import type {Business} from '@/store/business';
import {eventRestaurant} from '@/store/state/restaurant';

import {markMetricRecapSeen, useIsShowMetricRecap} from './metricRecap';

const {dispatch} = store;
const wrapper = ({children}: {children: ReactNode}) => <Provider store={store}>{children}</Provider>;
const isDue = () => renderHook(useIsShowMetricRecap, {wrapper}).result.current;
const manage = (id: number) => act(() => void dispatch(eventRestaurant.setRestaurant({id} as Business)));

test("each shop's badge for new metrics shows on Mondays until the user has opened them", async () => {
  dispatch({type: 'RESET'});
  jest.useFakeTimers({now: new Date('2026-12-20T12:00')});
  manage(1);
  expect(isDue()).toBe(false);
  jest.setSystemTime(new Date('2026-12-21T12:00'));
  expect(isDue()).toBe(true);
  await act(() => dispatch(markMetricRecapSeen()));
  expect(isDue()).toBe(false);
  manage(2);
  expect(isDue()).toBe(true);
  manage(1);
  // English week numbers go from 52 on 21 December to 1 on 28 December, so the code has to look
  // for a different week, not a later one.
  jest.setSystemTime(new Date('2026-12-28T12:00'));
  expect(isDue()).toBe(true);
  jest.useRealTimers();
});
