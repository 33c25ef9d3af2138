/*
 * Counts the loads of one section while staff switch apps, pages, shops and days. The clock is
 * fake and moves only when a step moves it, so the age of the last load is exact. The counts
 * depend on the order of the steps.
 */
import {act} from '@testing-library/react-native';
import {AxiosError} from 'axios';
import {useState} from 'react';

import {goBack, navigate} from '@/base/navigate';
import {reportReconnect} from '@/base/useRetryOnReconnect';
import {moveTo} from '@/device/appState/index.memory';
import {blank, renderNavigation} from '@/testing/navigation';

import {reloadSections, useRefetchOnFocus} from './useRefetchOnFocus';

const MINUTE = 60_000;

it('A section reloads when staff come back, but not after a glance at another app, and retries on reconnect', async () => {
  jest.useFakeTimers({now: new Date('2026-12-21T16:00')});
  const load = jest.fn(async () => {});
  let openShop = (_id: number) => {};
  function Home() {
    const [shopId, setShopId] = useState(1);
    openShop = setShopId;
    useRefetchOnFocus(load, [shopId]);
    return null;
  }
  /** Runs the steps, and returns how often the section has loaded meanwhile. */
  const countLoads = async (...steps: (() => unknown)[]) => {
    load.mockClear();
    // One `act` for each step, so that the effects of one have run before the next begins.
    for (const step of steps) await act(async () => void step());
    return load.mock.calls.length;
  };
  const lookAtAnotherApp = [() => moveTo('background'), () => moveTo('active')];
  renderNavigation({manageBranch: Home, order: blank});
  expect(load).toHaveBeenCalledTimes(1);

  expect(await countLoads(...lookAtAnotherApp)).toBe(0);
  expect(await countLoads(() => jest.setSystemTime(Date.now() + MINUTE), ...lookAtAnotherApp)).toBe(1);
  // Staff may have changed the data on another page, so it always reloads after that.
  expect(await countLoads(() => navigate('order'), ...lookAtAnotherApp)).toBe(0);
  expect(await countLoads(goBack)).toBe(1);
  expect(await countLoads(() => openShop(2))).toBe(1);
  expect(await countLoads(reloadSections)).toBe(1);
  // The clock stands at 16:01 since the minute above, so eight hours end at 00:01 of the next day.
  expect(await countLoads(() => jest.advanceTimersByTime(8 * 60 * MINUTE))).toBe(1);

  expect(await countLoads(reportReconnect)).toBe(0);
  load.mockRejectedValueOnce(new AxiosError('Network Error'));
  // The load for shop 3 fails, the first reconnect repeats it with success, and the second finds
  // nothing to retry: 1 + 1 + 0.
  expect(await countLoads(() => openShop(3), reportReconnect, reportReconnect)).toBe(2);
});
