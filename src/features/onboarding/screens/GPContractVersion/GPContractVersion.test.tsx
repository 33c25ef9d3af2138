/*
 * Tests when a user may leave the page with new contract terms. The web page is played by calling
 * the handlers of `WebPage` directly, and the acceptance itself is changed on the backend. Whether
 * the terms are mandatory, whether the page has loaded and whether the user has other shops
 * together decide if going back works.
 */
import {act, fireEvent, screen} from '@testing-library/react-native';
import {store} from '@/app/store';
import {goBack, openRoute} from '@/base/navigate';
import {reportReconnect} from '@/base/useRetryOnReconnect';
import {unleashClient} from '@/config/flagClient';
import {eventConfig} from '@/config/state/config';
import {moveTo} from '@/device/appState/index.memory';
import {facts} from '@/device/facts/index.memory';
import {WebPage} from '@/device/webPage';
import {actionsEpayment} from '@/shared/finance/operations/epayment';
import {mayOpenContractPage} from '@/shared/finance/state/ePayment';
import {businessSelectors} from '@/store/businessSelectors';
import {actionsRestaurant} from '@/store/operations/restaurant';
import {backend, runBackend} from '@/testing/backend';
import {blank, openScreens, renderNavigation} from '@/testing/navigation';
import {flagsOn, startOverAt} from '@/testing/session';
import {settled} from '@/testing/waiting';
import {moneyOf} from '../../../../../backend/world/money';

import GPContractVersion from './GPContractVersion';

const {dispatch, getState} = store;
/**
 * Serves as the page's address, as an allowed domain and as the sender of each message, so the
 * messages count as coming from the contract page.
 */
const SITE = 'https://contract.example';
const isEnabled = jest.spyOn(unleashClient.Context, 'isEnabled').mockReturnValue(false);

runBackend();

/**
 * Looks the props up at each call, so a test uses the handlers of the latest render. It throws if
 * the page isn't on the screen.
 */
const page = () => screen.UNSAFE_getByType(WebPage).props;
const isOpen = () => openScreens().endsWith('gpContractVersion');

type Terms = {email?: string; isMandatory: boolean; isNovate?: boolean};

/**
 * The order matters: the shop list exists only after the session starts, the new terms must be on
 * the backend before the version is requested, and the store must hold shop, config and version
 * before the screen opens.
 */
async function open({email, isMandatory, isNovate = false}: Terms) {
  await startOverAt(backend, {email});
  const [shop] = businessSelectors.allBusinessList(getState());
  if (!shop) throw new Error('No shop');
  moneyOf(backend.world, shop.id).newTerms = {isMandatory};
  dispatch(eventConfig.setConfig({omxConfig: {omxWebviewDomains: [SITE], gpConsentUrl: SITE}}));
  await dispatch(actionsRestaurant.set(shop));
  await dispatch(actionsEpayment.getGPContractVersion());
  if (isNovate) flagsOn.add('novate-gp-contract');
  renderNavigation({homepage: blank, gpContractVersion: GPContractVersion});
  await act(async () => openRoute('gpContractVersion'));
}

test("the user can leave a contract that isn't mandatory yet", async () => {
  await open({isMandatory: false});
  act(goBack);
  expect(isOpen()).toBe(false);
});

test('a mandatory contract stays open until the shop has accepted it', async () => {
  await open({isMandatory: true});
  act(goBack);
  expect(isOpen()).toBe(true);
  await act(async () => void page().onMessage?.('{"action": "SEND_MESSAGE", "payload": "SUCCESS"}', SITE));
  expect(isOpen()).toBe(false);
});

// In the first half, returning to the foreground is what makes the app ask again. In the second,
// the page reports success but the check after it fails with 503, so the screen can close only
// once the reconnect triggers another request.
test('a contract closes if it was accepted on another device, or if only the last response got lost', async () => {
  const isAcceptanceDue = () => getState().ePayment.value.gpContractVersion?.show_banner;
  const [shop] = businessSelectors.allBusinessList(getState());
  const accept = () => (moneyOf(backend.world, shop?.id ?? 0).newTerms = undefined);
  await open({isMandatory: true});
  accept();
  act(() => moveTo('background'));
  act(() => moveTo('active'));
  await act(() => settled(backend, 50));
  expect([isOpen(), isAcceptanceDue()]).toEqual([false, false]);

  await open({isMandatory: true});
  accept();
  backend.fail({operation: 'getGPContractVersion', status: 503});
  await act(async () => void page().onMessage?.('{"action": "SEND_MESSAGE", "payload": "SUCCESS"}', SITE));
  await act(() => settled(backend, 50));
  act(reportReconnect);
  await act(() => settled(backend, 50));
  expect([isOpen(), isAcceptanceDue()]).toEqual([false, false]);
});

// The last column covers two things. "none" means no arrow and a screen that stays open; "leaves"
// means that pressing the arrow closes it.
test.each<[string, Terms & {isUnlocked?: boolean}, string]>([
  ['that is mandatory has no back arrow', {isMandatory: true}, 'none'],
  ['that is mandatory has no back arrow in its newer form', {isMandatory: true, isNovate: true}, 'none'],
  [
    'that is mandatory has a back arrow if a kill switch is on',
    {isMandatory: true, isNovate: true, isUnlocked: true},
    'leaves',
  ],
  ["that isn't mandatory has a back arrow", {isMandatory: false}, 'leaves'],
])('a contract %s, also after the page has set its title', async (_, {isUnlocked = false, ...terms}, expected) => {
  // The flag works in reverse: switched on, it turns off the hiding of the arrow, so even a
  // mandatory contract can be left.
  isEnabled.mockImplementation(name => isUnlocked && name === 'dpq.omx-app.gp-contract-back-hidden.disabled');
  await open(terms);
  await act(async () => void page().onMessage?.('{"action": "CHANGE_TITLE", "payload": {"title": "Terms"}}', SITE));
  expect(screen.getByRole('heading')).toHaveTextContent('Terms');
  const arrow = screen.queryByTestId('header_back_button');
  if (arrow) fireEvent.press(arrow);
  // The arrow acts in the next frame.
  await act(() => new Promise(resolve => setTimeout(resolve, 50)));
  expect([arrow ? 'leaves' : 'none', isOpen()]).toEqual([expected, expected === 'none']);
});

// A page that can't load can't be accepted either, so holding the user there would lock the app.
// `mayOpenContractPage` must be false afterwards, or code that relies on it could open the failing
// page again.
test("if a mandatory contract doesn't load, the user can leave it", async () => {
  await open({isMandatory: true});
  act(() => page().onError?.({description: 'No connection', url: SITE, code: -2}));
  act(goBack);
  expect(isOpen()).toBe(false);
  expect(mayOpenContractPage(getState())).toBe(false);
});

test.each([true, false])('in a browser, a page only counts as loaded if it sends a message: %s', async sendsMessage => {
  facts.os = 'web';
  await open({isMandatory: true});
  // Fake timers start only after `open`, which waits for real requests. The screen is then opened
  // anew, so that its time limit runs on the fake clock and can be skipped.
  jest.useFakeTimers();
  act(() => openRoute('homepage'));
  act(() => openRoute('gpContractVersion'));
  // An error page also ends loading, without a message. Until the time limit, the app can't tell, and shows no arrow.
  act(() => page().onState?.({url: '', canGoBack: false, isLoading: false}));
  const hasArrow = () => screen.queryByTestId('header_back_button') !== null;
  expect(hasArrow()).toBe(false);
  if (sendsMessage) await act(async () => void page().onMessage?.('{"action": "GET_CONTEXT"}', SITE));
  act(() => jest.advanceTimersByTime(10_000));
  // With a message the page counts as loaded, so the mandatory contract keeps its arrow hidden and
  // can't be left. Without one, ten seconds are enough to treat it as failed, and the arrow
  // appears.
  expect(hasArrow()).toBe(!sendsMessage);
  jest.useRealTimers();
  facts.os = 'android';
  act(goBack);
  expect(isOpen()).toBe(sendsMessage);
});

// Leaving doesn't get around the terms: the selected shop is cleared from the store, so the user
// can go on only with a shop chosen anew.
test('a user with other shops can leave a mandatory contract, and then has to choose a shop', async () => {
  await open({email: 'chain@example.com', isMandatory: true});
  act(goBack);
  expect([isOpen(), getState().restaurant.value]).toEqual([false, undefined]);
});
