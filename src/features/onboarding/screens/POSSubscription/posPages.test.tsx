/*
 * Opens the point-of-sale pages by their routes against a simulated backend, and checks which
 * address they load, how they react to messages and what they report. `open` starts a new session
 * and fills the config before it renders, because the pages read their addresses from there.
 * `sendMessage` then plays the part of the web page. The tests share the store, the collected
 * reports and the spy on captured errors.
 */
import {act, fireEvent, screen} from '@testing-library/react-native';
import {store} from '@/app/store';
import {errorReports} from '@/base/errorReports';
import {openRoute} from '@/base/navigate';
import {addTrackingSink} from '@/base/tracking';
import {eventConfig} from '@/config/state/config';
import {WebPage} from '@/device/webPage';
import {t} from '@/i18n/i18n';
import {backend, runBackend} from '@/testing/backend';
import {blank, openScreens, renderNavigation} from '@/testing/navigation';
import {startOverAt} from '@/testing/session';
import {settled} from '@/testing/waiting';
import {subscribeToPos} from '../../../../../backend/world/posSubscriptions';

import POSContract from '../POSContract/POSContract';
import POSSubscriptionChangeSwPackage from '../POSSubscriptionChangeSwPackage/POSSubscriptionChangeSwPackage';
import POSSubscriptionDetail from '../POSSubscriptionDetail/POSSubscriptionDetail';
import PosSubscriptionStatus from '../PosSubscriptionStatus/PosSubscriptionStatus';
import POSSubscription from './POSSubscription';

const {dispatch, getState} = store;
const SITE = 'https://merchant.example';
/**
 * Holds each tracked event as JSON text, so a test can find a word at any depth.
 */
const reports: string[] = [];
addTrackingSink({customTrackEvent: event => reports.push(JSON.stringify(event))});
const captureException = jest.spyOn(errorReports, 'captureException');

runBackend();

/**
 * Each key is both a route name and the last part of that page's address in `open`. The first test
 * relies on this match.
 */
const screens = {
  posSubscription: POSSubscription,
  posContract: POSContract,
  posSubscriptionDetail: POSSubscriptionDetail,
  posSubscriptionChangeSwPackage: POSSubscriptionChangeSwPackage,
};
/**
 * Gives the props of the mounted web view. The tests read its `url` and call its handlers
 * themselves.
 */
const page = () => screen.UNSAFE_getByType(WebPage).props;
/**
 * Sends `SITE` along as the origin, which `open` lists in `omxWebviewDomains`. Then waits for the
 * backend, so that the results of a reload are in the store before a test looks.
 */
const sendMessage = async (payload: string) => {
  await act(async () => void page().onMessage?.(JSON.stringify({action: 'SEND_MESSAGE', payload}), SITE));
  await act(() => settled(backend, 50));
};

async function open(route: keyof typeof screens, params?: object) {
  await startOverAt(backend);
  const addresses = {
    webviewPosSubscriptionUrl: `${SITE}/posSubscription`,
    webviewPosContractUrl: `${SITE}/posContract`,
    webviewPosSubscriptionDetailUrl: `${SITE}/posSubscriptionDetail`,
    webviewPosSubscriptionChangeSwPackageUrl: `${SITE}/posSubscriptionChangeSwPackage`,
  };
  dispatch(eventConfig.setConfig({omxConfig: {omxWebviewDomains: [SITE], ...addresses}}));
  renderNavigation({homepage: blank, ...screens});
  await act(async () => openRoute(route, params));
}

test.each(Object.keys(screens) as (keyof typeof screens)[])(
  'the page of %s gets the params of its deep link',
  async route => {
    await open(route, {campaign: 'may'});
    expect(page().url).toBe(`${SITE}/${route}?campaign=may&locale=th`);
  },
);

test('after the terms are signed, a notice confirms that, and their state is reloaded', async () => {
  await open('posContract');
  subscribeToPos(backend.world, 1001, 'ACTIVE');
  // The match is exact, so lower case must change nothing. Without this step, a page that reacts
  // to every message would pass too.
  await sendMessage('success');
  expect([getState().notification.signedContractNotification, getState().posContract.value]).toEqual([[], undefined]);
  await sendMessage('SUCCESS');
  expect(getState().notification.signedContractNotification).toHaveLength(1);
  expect(getState().posContract.value).toEqual({isSigningRequired: false});
  expect(openScreens()).toMatch(/posContract$/);
});

test('after a change of the software package, the order is reloaded', async () => {
  await open('posSubscriptionChangeSwPackage');
  // Added only after the page is open, so the status below shows that the message caused a load.
  subscribeToPos(backend.world, 1001, 'ACTIVE');
  await sendMessage('SUCCESS');
  expect(getState().posSubscription.registration?.status).toBe('ACTIVE');
});

test("if the order itself doesn't load, the page offers a retry", async () => {
  await startOverAt(backend);
  subscribeToPos(backend.world, 1001, 'APPROVED');
  backend.fail({operation: 'getPosSubscriptionRegistration', message: '500 Busy'});
  renderNavigation({homepage: blank, posSubscriptionStatus: PosSubscriptionStatus});
  await act(async () => openRoute('posSubscriptionStatus'));
  // While the order is unknown, its steps must not show.
  expect(screen.queryByTestId('step_CREATED')).toBeNull();
  fireEvent.press(await screen.findByText(t('common.try_again')));
  expect(await screen.findByTestId('posSubscriptionStatus_card')).toBeTruthy();
  expect(screen.getByTestId('step_CREATED_reached')).toBeTruthy();
});

test("the owner's data only go to the web page, not to analytics or error reports", async () => {
  await open('posSubscriptionDetail', {posPackage: {billingInfo: {name: 'Somchai'}}});
  const {url} = page();
  expect(new URL(url).searchParams.get('posPackage')).toBe('{"billingInfo":{"name":"Somchai"}}');
  // Drops the events from opening the page, so that only those of the error count.
  reports.length = 0;
  act(() => page().onError?.({description: 'No connection', url, code: -2}));
  const reported = JSON.stringify([reports, captureException.mock.lastCall]);
  // Splitting gives one part more than there are matches, so 3 parts mean that the address was
  // reported twice. This shows that the next check doesn't pass just because nothing was reported.
  expect(reported.split(`${SITE}/posSubscriptionDetail`)).toHaveLength(3);
  expect(reported).not.toContain('Somchai');
});
