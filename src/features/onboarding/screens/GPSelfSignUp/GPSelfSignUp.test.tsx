/*
 * Follows one visit to the sign-up page, from opening to the message that ends it, with a
 * simulated backend and the real store. A tracking sink copies four fields of each event into one
 * shared array, so the test can compare both the content and the order of what was reported.
 */
import {act, screen} from '@testing-library/react-native';
import {store} from '@/app/store';
import {openRoute} from '@/base/navigate';
import {addTrackingSink} from '@/base/tracking';
import {eventConfig} from '@/config/state/config';
import {WebPage} from '@/device/webPage';
import {eventApiToken} from '@/services/api/state/apiToken';
import {backend, runBackend} from '@/testing/backend';
import {blank, openScreens, renderNavigation} from '@/testing/navigation';
import {startOverAt} from '@/testing/session';
import {settled} from '@/testing/waiting';

import GPSelfSignUp from './GPSelfSignUp';

const {dispatch, getState} = store;
const SITE = 'https://contract.example';
const events: object[] = [];
addTrackingSink({customTrackEvent: ({ec, ea, el, c}) => events.push({ec, ea, el, c})});

runBackend();
const page = () => screen.UNSAFE_getByType(WebPage).props;

test("the sign-up doesn't reload for a new token, and reports the events in its route params", async () => {
  await startOverAt(backend, {situation: 'money-matters'});
  dispatch(eventConfig.setConfig({omxConfig: {omxWebviewDomains: [SITE], ePaymentContract: SITE}}));
  renderNavigation({homepage: blank, gpSelfSignUp: GPSelfSignUp});
  // Drops what the session's start and the first render may have reported, so that the final
  // comparison holds the sign-up's events only.
  events.length = 0;
  const caller = {ec: 'signedUp', ea: 'success', el: 'home'};
  const params = {
    source: '',
    promo: 'A&B',
    trackEventRegisterSuccess: caller,
    deeplinkImpress: 'saw',
    deeplinkSuccess: 'did',
  };
  await act(async () => openRoute('gpSelfSignUp', params));

  const {url} = page();
  const {accessToken} = getState().apiToken;
  expect(url).toMatch(`${SITE}/landing?`);
  // The promo has to be encoded in the query: a bare `&` would end the value at `A`. The token
  // comes after the `#`, so it isn't a query parameter.
  expect([new URL(url).searchParams.get('promo'), new URL(url).hash]).toEqual(['A&B', `#rtoken=${accessToken}`]);
  act(
    () => void dispatch(eventApiToken.setToken({accessToken: 'new', refreshToken: 'r', expiresAt: Date.now() + 1e6})),
  );
  expect(page().url).toBe(url);

  // The first token returns before the flow ends, because finishing loads the contracts from the
  // backend again.
  act(
    () =>
      void dispatch(
        eventApiToken.setToken({accessToken: accessToken ?? '', refreshToken: 'r', expiresAt: Date.now() + 1e6}),
      ),
  );
  // Only the payload in capitals ends the flow. After this one, the page is still in front.
  await act(async () => void page().onMessage?.('{"action": "SEND_MESSAGE", "payload": "success"}', SITE));
  expect(openScreens()).toMatch(/gpSelfSignUp$/);
  await act(async () => void page().onMessage?.('{"action": "SEND_MESSAGE", "payload": "SUCCESS"}', SITE));
  await act(() => settled(backend, 50));
  const c = {source: undefined, domain: getState().restaurant.value?.businessInformation.uiMode};
  // The first event comes from opening the page, the other two from finishing it. The empty
  // `source` of the params is reported as `undefined`.
  expect(events).toEqual([
    {ec: 'saw', ea: 'impress', el: 'deeplink', c: undefined},
    {...caller, c},
    {ec: 'did', ea: 'success', el: 'deeplink', c},
  ]);
  expect(openScreens()).not.toContain('gpSelfSignUp');
  expect(getState().ePayment.value.gpContractLists).toHaveLength(2);
});
