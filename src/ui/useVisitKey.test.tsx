import {act} from '@testing-library/react-native';

import {goBack, navigate} from '@/base/navigate';
import {useLoad} from '@/base/useLoad';
import {moveTo} from '@/device/appState/index.memory';
import {blank, renderNavigation} from '@/testing/navigation';

import {useVisitKey} from './useVisitKey';

const MINUTE = 60_000;

it('a page loads again when it or the app comes to the front, and on a new day, even if the clock was set back', async () => {
  jest.useFakeTimers({now: new Date('2026-12-21T16:00')});
  const load = jest.fn(async () => {});
  function Page() {
    useLoad(load, [useVisitKey()]);
    return null;
  }
  /** Makes a change, and returns how often the page loads then. */
  const loadsAfter = async (change: () => void) => {
    load.mockClear();
    await act(async () => change());
    return load.mock.calls.length;
  };
  renderNavigation({settings: Page, order: blank});
  expect(load).toHaveBeenCalledTimes(1);

  expect(await loadsAfter(() => navigate('order'))).toBe(0);
  expect(await loadsAfter(goBack)).toBe(1);
  expect(await loadsAfter(() => moveTo('background'))).toBe(0);
  expect(await loadsAfter(() => moveTo('active'))).toBe(1);

  jest.setSystemTime(Date.now() - 4000);
  expect(await loadsAfter(() => jest.advanceTimersByTime(8 * 60 * MINUTE))).toBe(0);
  expect(await loadsAfter(() => jest.advanceTimersByTime(2 * MINUTE))).toBe(1);
});
