/*
 * Runs the loan screens against the test backend, from the description of the loan to the handover
 * to the bank's app, along with the pages of the platform's own lender and the pay-later form. A
 * test opens a screen by its route, presses buttons by their test IDs and waits until the backend
 * has settled. Web pages don't load here, so the tests call the page's handlers themselves. The
 * results are read from the open screens, the store, the backend's requests and the list of opened
 * links.
 */
import {act, fireEvent, screen} from '@testing-library/react-native';
import {store} from '@/app/store';
import {goBack, navigate} from '@/base/navigate';
import type {AnyScreen} from '@/base/screen';
import {CONFIG} from '@/config/builtInConfig';
import {eventConfig} from '@/config/state/config';
import {moveTo} from '@/device/appState/index.memory';
import {facts} from '@/device/facts/index.memory';
import {opened} from '@/device/links/index.memory';
import {WebPage} from '@/device/webPage';
import {i18n, t} from '@/i18n/i18n';
import {actionsRestaurant} from '@/store/operations/restaurant';
import {backend, runBackend} from '@/testing/backend';
import {blank, openScreens, renderNavigation} from '@/testing/navigation';
import {startOverAt} from '@/testing/session';
import {settled} from '@/testing/waiting';
import {bankDecides, loansOf} from '../../../../backend/world/loans';

import {isReadToEnd} from './consent/readToEnd';
import {actionsCoLending} from './operations/coLending';
import BnplFormOffer from './screens/BnplFormOffer/BnplFormOffer';
import ColendingApproved from './screens/ColendingApproved/ColendingApproved';
import ColendingConsentAccepted from './screens/ColendingConsentAccepted/ColendingConsentAccepted';
import ColendingDataSharing from './screens/ColendingDataSharing/ColendingDataSharing';
import ColendingDescription from './screens/ColendingDescription/ColendingDescription';
import ColendingQTOnboarding from './screens/ColendingQTOnboarding/ColendingQTOnboarding';
import ColendingTermandCond from './screens/ColendingTermandCond/ColendingTermandCond';

const {dispatch, getState} = store;
/**
 * The blank screens serve just as places to navigate to or from. The others are the real screens
 * under test.
 */
const screens: Record<string, AnyScreen> = {
  homepage: blank,
  colendingDescription: ColendingDescription,
  colendingDataSharing: ColendingDataSharing,
  colendingConsentAccepted: ColendingConsentAccepted,
  colendingApproved: ColendingApproved,
  colendingTermandCond: ColendingTermandCond,
  colendingQTOnboarding: ColendingQTOnboarding,
  bnplFormOffer: BnplFormOffer,
  orderDetail: blank,
};

runBackend();
beforeAll(() => void (i18n.locale = 'en'));
// Starts each test with a new session, then sets the built-in config, from which the link to the
// bank's app is later checked. The list of links belongs to an imported module, so it is emptied
// in place.
beforeEach(async () => {
  await startOverAt(backend, {situation: 'money-matters'});
  dispatch(eventConfig.setConfig(CONFIG));
  opened.length = 0;
});

const settle = () => act(() => settled(backend, 60));
/**
 * Renders a new navigation tree on each call and then navigates, as a link into the app would.
 * Calling it twice in a test begins again from the home, with the same store and backend.
 */
const open = async (
  route:
    | 'colendingDescription'
    | 'colendingApproved'
    | 'colendingTermandCond'
    | 'colendingQTOnboarding'
    | 'bnplFormOffer',
) => {
  renderNavigation(screens);
  await act(async () => navigate(route));
  await settle();
};
/**
 * Presses all the buttons in a row and waits just once, at the end. It can't be used while a
 * response is held back and the test has to act in between.
 */
const press = async (...ids: string[]) => {
  for (const id of ids) fireEvent.press(screen.getByTestId(id));
  await settle();
};
const front = () => openScreens().split(' ').at(-1);
const sent = (operation: string) => backend.requests.filter(request => request.operation === operation).length;
/**
 * Has to be called anew after each change, because a render can replace the handlers. Throws if no
 * web page is shown.
 */
const page = () => screen.UNSAFE_getByType(WebPage).props;
/** Loads the document. `times`: its height in screens. */
const loadDocument = async (times: number) => {
  // With `times` 1, the content of 400 points fits the screen and counts as read at once. With 3,
  // it is 1200 points high and the user has to scroll.
  const place = {offset: 0, visibleHeight: 400, contentHeight: 400 * times, zoomScale: 1};
  // The loading must end first. The message after it has the form that the script in the document
  // posts.
  await act(async () => page().onState?.({url: page().url, canGoBack: false, isLoading: false}));
  await act(async () => page().onMessage?.(JSON.stringify(place), page().url));
};
const acceptButton = () => screen.getByTestId('consent_accept');

// The document is 400 points high and the margin is 20, so 380 is the limit: 379 isn't enough. On
// Android a negative offset rules the position out, on iOS a zoom other than 1 does. In the last
// row, 381 - 1 gives exactly 380.
test.each([
  ['android', 0, 1, 379, false],
  ['android', 0, 1, 380, true],
  ['android', -1, 1, 500, false],
  ['ios', 0, 1.2, 500, false],
  ['ios', -1, 1, 381, true],
] as const)(
  'on %s at offset %s, zoomed %s, with %s of 400 points visible, the document is read to its end: %s',
  (os, offset, zoomScale, visibleHeight, isRead) => {
    const system = jest.replaceProperty(facts, 'os', os);
    expect(isReadToEnd({offset, zoomScale, visibleHeight, contentHeight: 400})).toBe(isRead);
    system.restore();
  },
);

test('a double press on "accept" shares the data once, after the document is read', async () => {
  await open('colendingDescription');
  // The spy still calls the real action, so it counts the attempts while the backend answers them.
  const sendConsent = jest.spyOn(actionsCoLending, 'set');
  // The first load fails, which brings up the retry button that is pressed below.
  backend.fail({operation: 'getUserConsents', message: '500 Busy'});
  await press('signUp_loan');
  // Replaces just the next load. The retry after that reaches the backend again and gets the
  // consent.
  const loadConsents = jest.spyOn(actionsCoLending, 'update').mockReturnValueOnce(async () => ({}));
  fireEvent.press(screen.getByText(t('common.try_again')));
  await settle();
  // The response contained no consent.
  expect(loadConsents).toHaveBeenCalled();
  fireEvent.press(screen.getByText(t('common.try_again')));
  await settle();
  await loadDocument(3);
  expect(acceptButton()).toBeDisabled();
  // The end of the visible part is at 800 + 400 = 1200, past the limit of 1180.
  await act(async () => page().onScroll?.({offset: 800, visibleHeight: 400, contentHeight: 1200, zoomScale: 1}));
  expect(acceptButton()).toBeEnabled();

  backend.fail({operation: 'acceptConsent', message: '500 Busy'});
  await press('consent_accept');
  // A failed request leaves the user on the same page, where the button can be pressed again.
  expect([front(), sendConsent.mock.calls.length]).toEqual(['colendingDataSharing', 1]);
  expect(getState().errorPopup.apiError).toMatchObject({code: '500', apiRequest: 'acceptConsent'});
  // Holds the response back, so the second press comes while the first request is still open.
  const respond = backend.hold({operation: 'acceptConsent'});
  fireEvent.press(acceptButton());
  await act(async () => new Promise(resolve => setTimeout(resolve, 100)));
  fireEvent.press(acceptButton());
  respond();
  await settle();
  // One call is the failed attempt, the other comes from the double press.
  expect(sendConsent).toHaveBeenCalledTimes(2);
  // Going back doesn't show the consent again.
  expect(openScreens()).toBe('main homepage manageBranch colendingDescription colendingConsentAccepted');
  await press('consentAccepted_accept');
  expect(openScreens()).toBe('main homepage manageBranch');
});

describe("the last steps before the bank's app", () => {
  // Runs after the outer beforeEach, which has to set up the backend's world first.
  beforeEach(async () => {
    bankDecides(backend.world, 1001);
  });

  it("the user can't skip terms that failed to load", async () => {
    // Two failures are enough to cover the first press, which then has no terms to show and stays
    // on the page. The second press gets them.
    backend.fail({operation: 'getUserConsents', message: '500 Busy', times: 2});
    await open('colendingApproved');
    await press('colendingApproved_signUp');
    expect([front(), opened]).toEqual(['colendingApproved', []]);
    await press('colendingApproved_signUp');
    expect([front(), opened]).toEqual(['colendingTermandCond', []]);
    // A short document never scrolls.
    await loadDocument(1);

    // A response without a result is a failure.
    const sendConsent = jest.spyOn(actionsCoLending, 'acceptCorviBkConsent').mockReturnValueOnce(async () => ({}));
    await press('consent_accept');
    expect([opened, getState().errorPopup.apiError]).toEqual([[], expect.anything()]);

    // The request itself succeeds here but carries an error status, which leads to an alert and
    // not to the popup for failed requests.
    sendConsent.mockReturnValueOnce(async () => ({createCorviBKConsent: {errorStatus: 'BUSINESS_MISMATCH'}}));
    await press('consent_accept');
    expect([opened, getState().customAlert]).toEqual([[], expect.objectContaining({title: expect.any(String)})]);

    // Both prepared answers are used up, so from here on the action reaches the backend.
    backend.fail({operation: 'createCorviBKConsent', message: '500 Busy'});
    await press('consent_accept');
    expect(getState().errorPopup.apiError).toMatchObject({code: '500', apiRequest: 'createCorviBKConsent'});

    await press('consent_accept');
    expect(opened).toEqual([CONFIG.omxConfig.loanDeepLinkUrl]);
    // If the bank's app didn't come to the front, the next press only opens it again.
    await press('consent_accept');
    // Of the five presses, four sent the consent: the empty result, the mismatch, the failed
    // request and the successful one. The fifth just opened the link a second time.
    expect([opened.length, sendConsent.mock.calls.length]).toEqual([2, 4]);
    // Coming back from the bank's app closes the loan screens.
    await act(async () => moveTo('active'));
    expect(openScreens()).toBe('main homepage manageBranch');
    await open('colendingApproved');
    await press('colendingApproved_signUp');
    // The terms are accepted by now, so the button opens the bank's app directly, as the third
    // link.
    expect([front(), opened.length]).toEqual(['colendingApproved', 3]);
  });

  it('an order that the user has opened meanwhile stays in front', async () => {
    await open('colendingApproved');
    await press('colendingApproved_signUp');
    await loadDocument(1);
    const respond = backend.hold({operation: 'createCorviBKConsent'});
    // Presses without waiting, since the response is held until the user has moved to the order.
    fireEvent.press(acceptButton());
    await act(async () => navigate('orderDetail', {orderId: '1'} as never));
    respond();
    await settle();
    await act(async () => moveTo('active'));
    // The late response neither opens the bank's app nor does the return to the foreground close
    // the order.
    expect([front(), opened]).toEqual(['orderDetail', []]);
  });
});

test('the approved application keeps its shop while a notice opens an order of another shop', async () => {
  await open('colendingApproved');
  // Both values are remembered before the order of the other shop replaces the shop in the store.
  const shop = getState().restaurant.value;
  const candidate = getState().coLending.loanBorrowerCandidate.valueV2;
  await act(async () => navigate('orderDetail', {orderId: 1}));
  await act(async () => shop && dispatch(actionsRestaurant.set({...shop, id: 1})));
  await act(async () => goBack());
  await settle();
  // Without this check, the comparison below would also pass if there had been no candidate at
  // all.
  expect(candidate).toBeDefined();
  expect([getState().restaurant.value?.id, getState().coLending.loanBorrowerCandidate.valueV2]).toEqual([
    shop?.id,
    candidate,
  ]);
});

test("the page of the platform's own lender keeps the offer with which it was opened", async () => {
  await open('colendingQTOnboarding');
  const {url} = page();
  expect(url).toMatch(/\/colending\/intro\?.*offeramount=50000&offerid=offer-1001/);
  const before = sent('loanBorrowerCandidateV2');
  // None of these may count as success: the first payload is in lower case, the second text isn't
  // JSON, and the third has no action.
  for (const text of ['{"action": "SEND_MESSAGE", "payload": "success"}', 'success', '{"payload": "SUCCESS"}']) {
    await act(async () => page().onMessage?.(text, url));
  }
  // Just this message loads the offer again. The count of 1 covers all four messages, and the
  // unchanged link means that the page isn't reloaded under the user.
  await act(async () => page().onMessage?.('{"action": "SEND_MESSAGE", "payload": "SUCCESS"}', url));
  await settle();
  expect([page().url, sent('loanBorrowerCandidateV2') - before]).toEqual([url, 1]);
});

test("the page of the platform's own lender waits for the offer, and can retry", async () => {
  // Keeps every request for the offer failing until `endFault` is called, so the page has nothing
  // to show at first.
  const endFault = backend.fail({operation: 'loanBorrowerCandidateV2', drop: true, times: 99});
  await open('colendingQTOnboarding');
  expect(screen.UNSAFE_queryByType(WebPage)).toBeNull();
  endFault();
  await act(async () => fireEvent.press(screen.getByText(t('common.try_again'))));
  await settle();
  expect(page().url).toMatch(/offerid=offer-1001/);
});

test.each([
  ['the newest offer', {}, 'offer-of-january'],
  ['the offer in the store, if the request fails', {drop: true, times: 99}, 'offer-1001'],
])("the page of the platform's own lender shows %s", async (_, failure, offerId) => {
  // Fills the store with the older offer before the backend's one changes, so the two rows can
  // tell the store's offer from the new one.
  await dispatch(actionsCoLending.getLoanBorrowerCandidate2());
  // Days later, the lender replaces its offer.
  Object.assign(loansOf(backend.world, 1001).platform ?? {}, {offerId: 'offer-of-january'});
  // The fault starts after the first load, so it affects just the request that the page makes.
  if ('drop' in failure) backend.fail({operation: 'loanBorrowerCandidateV2', ...failure});
  await open('colendingQTOnboarding');
  expect(page().url).toContain(`offerid=${offerId}`);
});

test('a deep link opens the form for buy now, pay later', async () => {
  await open('bnplFormOffer');
  expect(page().url).toMatch(/pay-later/);
});

test.each(['bnplFormOffer', 'colendingTermandCond'] as const)(
  'without an offer, a deep link to %s opens the home',
  async route => {
    // Replaces the situation from beforeEach with one that has no loan offer.
    await startOverAt(backend, {situation: 'quiet-morning'});
    await open(route);
    expect(front()).toBe('manageBranch');
  },
);
