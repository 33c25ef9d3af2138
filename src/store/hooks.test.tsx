/*
 * Checks when a component that reads the store through `useAppSelector` renders again.
 * `countDraws` notes the selected value at each render, so the length of its list is the number of
 * renders and the last entry is what the component shows now. Both tests dispatch to the app's own
 * store.
 */
import {act, renderHook} from '@testing-library/react-native';
import type {PropsWithChildren} from 'react';
import {Provider} from 'react-redux';
import {store} from '@/app/store';
import {useAppSelector} from './hooks';
import {eventDateRange} from './state/dateRange';
import {eventPopup} from './state/popup';
import type {RootState} from './types';

function countDraws<Selected>(selector: (state: RootState) => Selected) {
  const draws: Selected[] = [];
  const wrapper = ({children}: PropsWithChildren) => <Provider store={store}>{children}</Provider>;
  renderHook(() => draws.push(useAppSelector(selector)), {wrapper});
  return draws;
}

/**
 * `void` drops the result of the dispatch, so that `act` gets no promise and has applied the
 * renders when it returns.
 */
const change = (action: Parameters<typeof store.dispatch>[0]) => act(() => void store.dispatch(action));

test('useAppSelector only renders again if an entry of the selected record or list has changed', () => {
  // Builds a new record at each call, so a comparison by identity would render after every change
  // of the store.
  const draws = countDraws(({popup}) => ({disable: popup.disable, count: popup.list.length}));
  change(eventPopup.showPopupFromAction('announcement'));
  expect(draws).toHaveLength(1);
  change(eventPopup.showPopup('announcement'));
  expect(draws.at(-1)).toEqual({disable: false, count: 1});
});

test('useAppSelector renders again if a selected date has changed', () => {
  const draws = countDraws(({dateRange}) => dateRange.startDate);
  const startDate = new Date(0);
  change(eventDateRange.setDateRange({startDate, endDate: startDate}));
  expect(draws.at(-1)).toBe(startDate);
});
