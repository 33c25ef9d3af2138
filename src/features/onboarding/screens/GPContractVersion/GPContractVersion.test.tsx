import {act, screen} from '@testing-library/react-native';
import {store} from '@/app/store';
import {goBack, openRoute} from '@/base/navigate';
import {eventConfig} from '@/config/state/config';
import {facts} from '@/device/facts/index.memory';
import {WebPage} from '@/device/webPage';
import {actionsEpayment} from '@/shared/finance/operations/epayment';
import {mayOpenContract} from '@/shared/finance/state/ePayment';
import {businessSelectors} from '@/store/businessSelectors';
import {actionsRestaurant} from '@/store/operations/restaurant';
import {backend, runBackend} from '@/testing/backend';
import {blank, openScreens, renderNavigation} from '@/testing/navigation';
import {startOverAt} from '@/testing/session';
import {moneyOf} from '../../../../../backend/world/money';

import GPContractVersion from './GPContractVersion';

const {dispatch, getState} = store;
const SITE = 'https://contract.example';

runBackend();

const page = () => screen.UNSAFE_getByType(WebPage).props;
const isOpen = () => openScreens().endsWith('gpContractVersion');

async function open({email, isMandatory}: {email?: string; isMandatory: boolean}) {
  await startOverAt(backend, {email});
  const [shop] = businessSelectors.allBusinessList(getState());
  if (!shop) throw new Error('No shop');
  moneyOf(backend.world, shop.id).newTerms = {isMandatory};
  dispatch(eventConfig.setConfig({omxConfig: {omxWebviewDomains: [SITE], gpConsentUrl: SITE}}));
  await dispatch(actionsRestaurant.set(shop));
  await dispatch(actionsEpayment.getGPContractVersion());
  renderNavigation({homepage: blank, gpContractVersion: GPContractVersion});
  await act(async () => openRoute('gpContractVersion'));
}

test('terms that can wait let their reader go', async () => {
  await open({isMandatory: false});
  act(goBack);
  expect(isOpen()).toBe(false);
});

test('terms that a shop must accept stay until it has', async () => {
  await open({isMandatory: true});
  act(goBack);
  expect(isOpen()).toBe(true);
  await act(async () => void page().onMessage?.('{"action": "SEND_MESSAGE", "payload": "SUCCESS"}', SITE));
  expect(isOpen()).toBe(false);
});

test('a page that does not load keeps nobody from the orders', async () => {
  await open({isMandatory: true});
  act(() => page().onError?.({description: 'No connection', url: SITE, code: -2}));
  act(goBack);
  expect(isOpen()).toBe(false);
  expect(mayOpenContract(getState())).toBe(false);
});

test.each([true, false])('in a browser a page counts as loaded once it speaks: %s', async speaks => {
  facts.os = 'web';
  await open({isMandatory: true});
  jest.useFakeTimers();
  act(() => openRoute('homepage'));
  act(() => openRoute('gpContractVersion'));
  if (speaks) await act(async () => void page().onMessage?.('{"action": "GET_CONTEXT"}', SITE));
  act(() => jest.advanceTimersByTime(10_000));
  jest.useRealTimers();
  facts.os = 'android';
  act(goBack);
  expect(isOpen()).toBe(speaks);
});

test('who has other shops goes on with those', async () => {
  await open({email: 'chain@example.com', isMandatory: true});
  act(goBack);
  expect([isOpen(), getState().restaurant.value]).toEqual([false, undefined]);
});
