import {act} from '@testing-library/react-native';
import {AxiosError} from 'axios';
import {useState} from 'react';

import {goBack, navigate} from '@/base/navigate';
import {tellLineBack} from '@/base/useRetryOnReconnect';
import {moveTo} from '@/device/appState/index.memory';
import {blank, renderNavigation} from '@/testing/navigation';

import {askSections, useRefetchOnFocus} from './useRefetchOnFocus';

const MINUTE = 60_000;

it('asks when staff look, but not again at a glance, and for what is missing once the line is back', async () => {
  jest.useFakeTimers({now: new Date('2026-12-21T16:00')});
  const ask = jest.fn(async () => {});
  let manage = (_shop: number) => {};
  function Home() {
    const [shop, setShop] = useState(1);
    manage = setShop;
    useRefetchOnFocus(ask, [shop]);
    return null;
  }
  /** How often the section asks meanwhile. */
  const asks = async (...happen: (() => unknown)[]) => {
    ask.mockClear();
    for (const one of happen) await act(async () => void one());
    return ask.mock.calls.length;
  };
  const glance = [() => moveTo('background'), () => moveTo('active')];
  renderNavigation({manageBranch: Home, order: blank});
  expect(ask).toHaveBeenCalledTimes(1);

  expect(await asks(...glance)).toBe(0);
  expect(await asks(() => jest.setSystemTime(Date.now() + MINUTE), ...glance)).toBe(1);
  // Staff may have done there what the section tells of.
  expect(await asks(() => navigate('order'), ...glance)).toBe(0);
  expect(await asks(goBack)).toBe(1);
  expect(await asks(() => manage(2))).toBe(1);
  expect(await asks(askSections)).toBe(1);
  expect(await asks(() => jest.advanceTimersByTime(8 * 60 * MINUTE))).toBe(1);

  expect(await asks(tellLineBack)).toBe(0);
  ask.mockRejectedValueOnce(new AxiosError('Network Error'));
  expect(await asks(() => manage(3), tellLineBack, tellLineBack)).toBe(2);
});
