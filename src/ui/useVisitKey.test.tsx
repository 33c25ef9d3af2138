import {act} from '@testing-library/react-native';

import {goBack, navigate} from '@/base/navigate';
import {useLoad} from '@/base/useLoad';
import {moveTo} from '@/device/appState/index.memory';
import {blank, renderNavigation} from '@/testing/navigation';

import {useVisitKey} from './useVisitKey';

const MINUTE = 60_000;

it('asks when the page comes to the front, when the app does, and on a new day, also where the clock was put back', async () => {
  jest.useFakeTimers({now: new Date('2026-12-21T16:00')});
  const ask = jest.fn(async () => {});
  function Page() {
    useLoad(ask, [useVisitKey()]);
    return null;
  }
  /** How often the page asks meanwhile. */
  const asks = async (happen: () => void) => {
    ask.mockClear();
    await act(async () => happen());
    return ask.mock.calls.length;
  };
  renderNavigation({settings: Page, order: blank});
  expect(ask).toHaveBeenCalledTimes(1);

  expect(await asks(() => navigate('order'))).toBe(0);
  expect(await asks(goBack)).toBe(1);
  expect(await asks(() => moveTo('background'))).toBe(0);
  expect(await asks(() => moveTo('active'))).toBe(1);

  jest.setSystemTime(Date.now() - 4000);
  expect(await asks(() => jest.advanceTimersByTime(8 * 60 * MINUTE))).toBe(0);
  expect(await asks(() => jest.advanceTimersByTime(2 * MINUTE))).toBe(1);
});
