/*
 * Sends links through handleDeepLink and checks which screens are open afterwards, from the bottom
 * to the front. The store is shared by the tests, so it is reset and filled step by step:
 * readiness, consents and sign-in first, then the businesses, then perhaps a choice among them. A
 * link may have to wait for that choice, so the tests run on fake timers and look at the chooser
 * and the block on popups in between. Other cases cover permissions, pages that a link may not
 * open, and screens that resist closing.
 */
import {usePreventRemove} from '@react-navigation/native';
import {act, waitFor} from '@testing-library/react-native';
import {store} from '@/app/store';
import {handleDeepLink, resetDeeplink, subscribeDeeplinkNavigation} from '@/base/deepLinks';
import {navigationRef, openRoute} from '@/base/navigate';
import {registerErrorPopup} from '@/base/showFailure';
import {addTrackingSink} from '@/base/tracking';
import type {LinkParams} from '@/base/url';
import {actionsCoLending} from '@/features/money/lending/operations/coLending';
import {eventTermsCondition} from '@/features/people/sign-in/state/termsCondition';
import {eventApiToken} from '@/services/api/state/apiToken';
import {TGenActionCode, TGenStatus} from '@/services/graphql/enums';
import {shouldShowDeliveryDisallowedDetail} from '@/shared/shop/deliveryDisallowed';
import type {Business} from '@/store/business';
import {namespacePermissionsApi} from '@/store/permissionNamespace';
import {eventAppReady} from '@/store/state/appReady';
import {eventBusinessType} from '@/store/state/businessType';
import {eventChain} from '@/store/state/chain';
import {eventPdpa} from '@/store/state/pdpa';
import {eventRestaurant} from '@/store/state/restaurant';
import {useNoPopups} from '@/store/useNoPopups';
import {blank, frontParams, openScreens, renderNavigation} from '@/testing/navigation';
import {flagsOn} from '@/testing/session';
import {BackConfirmGuard} from '@/ui/BackConfirmGuard';

import './useIncomingLinks';

jest.mock('@/shared/shop/deliveryDisallowed');

/**
 * The mocked module answers undefined by itself, so beforeEach gives it a default of false, and
 * its reset removes the true that an earlier test has set.
 */
const isDisallowed = jest.mocked(shouldShowDeliveryDisallowedDetail);

/**
 * The other ids follow from the number: business 57 has the namespace ns57, and the loan tests
 * store their permissions under that id.
 */
const business = (id: number): Business => ({
  id,
  mxEnabled: false,
  posEnabled: false,
  namespace: {id: `ns${id}`},
  businessInformation: {
    id,
    publicId: `p${id}`,
    uiMode: 'FOOD',
    workingHours: [],
    deliveryHours: [],
    name: {primary: `Shop ${id}`},
    categories: {main: {id: 1, name: {primary: 'Noodles'}}},
  },
});

const appReady = () => store.dispatch(eventAppReady.setIsAppReady(true));
const mainMenuReady = () => store.dispatch(eventAppReady.setMainMenuReady(true));
/**
 * consentReady asks for exactly false here: a missing value counts as not yet loaded.
 */
const acceptTerms = () =>
  store.dispatch(eventTermsCondition.setTermConditionSuccess({consentKey: 'terms', shouldShow: false}));
/**
 * consentReady takes the answers as loaded once this list has an entry, so an empty list would not
 * do.
 */
const loadPdpa = () => store.dispatch(eventPdpa.setPdpaStatus([{id: 1, key: 'behavior', accepted: true}]));
/**
 * The loan tests store permissions for user 7, so the two ids must stay the same.
 */
const signIn = () => store.dispatch(eventApiToken.setToken({accessToken: 'access', expiresAt: 9e9, userId: 7}));

/**
 * Loads the businesses without choosing one. With several, a link that needs a business waits
 * until choose is called.
 */
function loadBusinesses(...ids: number[]) {
  store.dispatch(eventBusinessType.setBusinessType('FOOD'));
  store.dispatch(eventChain.setChain({data: ids.map(business)}));
}

const choose = (id: number) => store.dispatch(eventRestaurant.setRestaurant(business(id)));

/** Runs everything that doesn't wait for a timer. */
const settle = () => act(() => jest.advanceTimersByTimeAsync(0));
/**
 * Long enough for the chooser to appear, and for the block on popups to end after a choice.
 */
const halfASecond = () => act(() => jest.advanceTimersByTimeAsync(500));

/**
 * The link's promise is not awaited, because a test has to go on while the link may still wait for
 * a business.
 */
async function open(page: string, params: LinkParams = {}, keep = false) {
  void handleDeepLink(page, params, keep);
  await settle();
}

function Order() {
  useNoPopups();
  return null;
}

/**
 * Refuses to be removed from the stack, and asks nothing, unlike the form below.
 */
function LockedScreen() {
  usePreventRemove(true, () => {});
  return null;
}

const Form = () => <BackConfirmGuard enabled />;

/**
 * Blank screens under the routes' real names are enough, as the tests look at the stack and not at
 * the content. Screens with a behaviour of their own are added separately.
 */
const pages = Object.fromEntries(
  [
    'orderDetail',
    'editMenu',
    'marketplace',
    'logoutPage',
    'deliveryDisallowedDetail',
    'manualOpen',
    'termsCondition',
    'sensitiveInformation',
    'pdpaAgreement',
    'colendingDescription',
  ].map(name => [name, blank]),
);

const atHome = () => renderNavigation({homepage: blank, form: Form, held: LockedScreen, order: Order, ...pages});
const atBranchList = () => renderNavigation({chainRestaurant: blank, homepage: blank, order: Order, ...pages});

/**
 * What stands after homepage can change: it is manageMenu once the menu editor opens right above
 * the home.
 */
const home = 'main homepage manageBranch';

beforeEach(() => {
  jest.useFakeTimers();
  isDisallowed.mockReset().mockResolvedValue(false);
  flagsOn.clear();
});

afterEach(async () => {
  // Lets timers that are still pending fire on the fake clock, so that they do not reach into the
  // next test.
  await halfASecond();
  jest.useRealTimers();
});

describe('for a signed-in user', () => {
  beforeEach(() => {
    store.dispatch({type: 'RESET'});
    for (const step of [appReady, mainMenuReady, acceptTerms, loadPdpa, signIn]) step();
  });

  test.each([
    ['orderDetail', {orderId: 5}, `${home} orderDetail`],
    ['orderDetail/', {}, `${home} orderDetail`],
    ['editMenu', {id: 3}, 'main homepage manageMenu editMenu'],
    // The user has no permission for it.
    ['marketplace', {}, home],
    // Only the user may sign out.
    ['logoutPage', {}, home],
    ['main', {screen: 'logoutPage'}, home],
  ])('with one business, "%s" opens at once', async (page, params, screens) => {
    loadBusinesses(1);
    choose(1);
    atHome();
    await open(page, params);
    expect(openScreens()).toBe(screens);
  });

  test.each(['termsCondition', 'sensitiveInformation', 'pdpaAgreement', 'deliveryDisallowedDetail', 'manualOpen'])(
    'a link opens "%s" only while the page is due',
    async page => {
      loadBusinesses(1);
      choose(1);
      atHome();
      // With the order screen open first, the result shows more than a refusal: the link still
      // leads to the home, and the order is closed.
      act(() => openRoute('order'));
      await open(page);
      expect(openScreens()).toBe(home);
      // The same page wrapped in main must not get around the check.
      await open('main', {screen: page});
      expect(openScreens()).toBe(home);
    },
  );

  test('a link opens the page about a disallowed shop while the shop is disallowed', async () => {
    isDisallowed.mockResolvedValue(true);
    loadBusinesses(1);
    choose(1);
    atHome();
    await open('deliveryDisallowedDetail');
    expect(openScreens()).toBe(`${home} deliveryDisallowedDetail`);
  });

  test('a link to the logout shows an alert first', async () => {
    loadBusinesses(1);
    choose(1);
    atHome();
    await open('logoutPage');
    // The first button has no handler, so it changes nothing. The page opens from the handler of
    // the second.
    const [stay, leave] = store.getState().customAlert.buttons ?? [];
    expect(stay?.onPress).toBeUndefined();
    act(() => leave?.onPress?.());
    expect(openScreens()).toBe(`${home} logoutPage`);
  });

  test.each([true, false])(
    'a page gets a path, and so a check of the permission, only if it is opened by a link. Opened by the app: %s',
    async isOwn => {
      loadBusinesses(1);
      choose(1);
      atHome();
      void subscribeDeeplinkNavigation({pageName: 'order', isOwn});
      await settle();
      expect(navigationRef.getCurrentRoute()).toMatchObject({name: 'order', path: isOwn ? undefined : 'order'});
    },
  );

  test('the menu editor opens on top of a screen that can not be closed', async () => {
    loadBusinesses(1);
    choose(1);
    atHome();
    // This screen can't be removed, so the way back to the home is barred. The editor goes on top
    // instead, and manageBranch stays below.
    act(() => openRoute('held'));
    await open('editMenu');
    expect(openScreens()).toBe(`${home} held editMenu`);
  });

  test('over a form with unsaved input, the menu editor opens only if staff agree to leave the form', async () => {
    loadBusinesses(1);
    choose(1);
    atHome();
    // Presses a button of the alert by its place: 0 stays in the form, 1 leaves it.
    const answer = (index: number) => act(() => store.getState().customAlert.buttons?.[index]?.onPress?.());
    act(() => openRoute('form'));
    await open('editMenu', {id: 3});
    expect(openScreens()).toBe(`${home} form`);
    answer(0);
    expect(openScreens()).toBe(`${home} form`);

    // The form now lies below another screen. Agreeing to leave removes both, and the editor opens
    // above the home with the params of the link.
    act(() => openRoute('order'));
    await open('editMenu', {id: 3});
    answer(1);
    expect(openScreens()).toBe('main homepage manageMenu editMenu');
    expect(frontParams()).toEqual({id: 3});
  });

  test.each([true, false])('a link for a shop that may not deliver. Its feature flag is on: %s', async isOn => {
    // The shop is disallowed in both runs. Without the flag, the order page opens all the same.
    if (isOn) flagsOn.add('validate-delivery-disallowed-manualopen');
    isDisallowed.mockResolvedValue(true);
    loadBusinesses(1);
    choose(1);
    atHome();
    await open('order');
    expect(openScreens()).toBe(`${home} ${isOn ? 'deliveryDisallowedDetail' : 'order'}`);
  });

  test('a link that waits for the choice of a business does not open for the next user', async () => {
    loadBusinesses(1, 2);
    atBranchList();
    await open('orderDetail', {orderId: 5});
    // The next user chooses a business, which is just what the link was waiting for. If it had
    // outlived the reset, orderDetail would open here.
    act(() => {
      store.dispatch({type: 'RESET'});
      store.dispatch(eventApiToken.setToken({accessToken: 'other', expiresAt: 9e9, userId: 8}));
      loadBusinesses(3, 4);
      choose(3);
    });
    await settle();
    expect(openScreens()).toBe('main chainRestaurant');
  });

  test.each([
    ['editMenu', false, {}],
    // The editor opens over the home, which is empty without a business.
    ['editMenu', false, {isRequireRestaurant: false}],
    // The order page blocks popups while it is open.
    ['order', true, {}],
  ])('with several businesses, the user has to choose one before "%s" opens', async (page, isHeld, params) => {
    // Gives two values: whether the chooser is visible, and whether popups are blocked.
    const chooser = () => [store.getState().deeplink.visible, store.getState().popup.disable];
    loadBusinesses(1, 2);
    atBranchList();
    await open(page, params);
    // Popups are blocked from the start of the wait, before the chooser shows, so that none gets
    // in between.
    expect(chooser()).toEqual([false, true]);
    await halfASecond();
    expect(chooser()).toEqual([true, true]);
    act(() => void choose(2));
    await settle();
    // The choice closes the chooser at once, but the block on popups lasts a little longer. After
    // that, it remains just for a page that blocks popups itself, such as order.
    expect(chooser()).toEqual([false, true]);
    // The pattern leaves open what follows homepage, since editMenu opens above manageMenu and
    // order above another one.
    expect(openScreens()).toMatch(new RegExp(`^main chainRestaurant homepage manage\\w+ ${page}$`));
    await halfASecond();
    expect(chooser()).toEqual([false, isHeld]);
  });

  test('if a notice has chosen the business, its home opens below the page, and allows popups', async () => {
    loadBusinesses(1, 2);
    choose(2);
    atBranchList();
    act(() => openRoute('order'));
    expect(store.getState().popup.disable).toBe(true);
    await open('orderDetail');
    await open('editMenu');
    expect(openScreens()).toBe('main chainRestaurant order homepage manageMenu editMenu');
    // The order screen is still in the stack, but it is covered and no longer blocks popups.
    expect(store.getState().popup.disable).toBe(false);
  });

  test('a newer link replaces a link that waits', async () => {
    loadBusinesses(1, 2);
    atBranchList();
    await open('order');
    await open('orderDetail');
    act(() => void choose(1));
    await settle();
    expect(openScreens()).toBe('main chainRestaurant homepage manageBranch orderDetail');
  });

  test('a newer link that needs no business closes the chooser', async () => {
    loadBusinesses(1, 2);
    atBranchList();
    await open('order');
    await halfASecond();
    await open('colendingDescription', {isRequireRestaurant: false});
    await halfASecond();
    const {deeplink, popup} = store.getState();
    expect([openScreens(), deeplink.visible, popup.disable]).toEqual([
      'main chainRestaurant colendingDescription',
      false,
      false,
    ]);
    // A choice made later must not bring back the link that was replaced.
    act(() => void choose(1));
    await settle();
    expect(openScreens()).toBe('main chainRestaurant colendingDescription');
  });

  test.each([
    {restaurantId: 5701, status: TGenStatus.New, permissions: ['LOAN_OFFER'], opens: true},
    {restaurantId: '5701', status: TGenStatus.Processed, permissions: ['LOAN_OFFER'], opens: true},
    {restaurantId: 5701, status: TGenStatus.PermanentlyCancelled, permissions: ['LOAN_OFFER'], opens: false},
    {restaurantId: 5701, status: TGenStatus.New, permissions: [], opens: false},
    {restaurantId: 9901, status: TGenStatus.New, permissions: ['LOAN_OFFER'], opens: false},
  ])('a link of the point-of-sale app to the loan page of a business: %j', async ({opens, ...offer}) => {
    flagsOn.add('refactor-show-error-popup-logic');
    const loanBorrowerCandidate = {id: '1', status: offer.status, latestActionCode: TGenActionCode.Create};
    jest.spyOn(actionsCoLending, 'getLoanBorrowerCandidate').mockReturnValue(async () => ({loanBorrowerCandidate}));
    // Puts the permissions straight into the query cache. The key has to match the signed-in user
    // and the namespace of business 57, or the entry would not be found.
    store.dispatch(
      namespacePermissionsApi.util.upsertQueryData(
        'getPermissionNamespace',
        {userId: 7, id: 'ns57'},
        offer.permissions,
      ),
    );
    loadBusinesses(1, 57);
    atBranchList();
    // The link's 5701 leads to business 57, as a number or as text. 9901 fits neither 1 nor 57, so
    // no business gets chosen.
    await open('colendingDescription', {restaurantId: offer.restaurantId});
    const {restaurant, popup} = store.getState();
    expect(openScreens().endsWith('homepage manageBranch colendingDescription')).toBe(opens);
    expect(popup.list).toEqual(opens ? [] : ['cannotApplyLoanPopup']);
    // Business 57 is chosen even when the loan page stays closed, for example without the
    // permission.
    expect(restaurant.value?.id).toBe(offer.restaurantId === 9901 ? undefined : 57);
  });

  test('if the loan offer does not load, an error shows, not the message that there is no offer', async () => {
    jest
      .spyOn(actionsCoLending, 'getLoanBorrowerCandidate')
      .mockReturnValue(() => Promise.reject(new Error('No answer')));
    store.dispatch(
      namespacePermissionsApi.util.upsertQueryData('getPermissionNamespace', {userId: 7, id: 'ns57'}, ['LOAN_OFFER']),
    );
    loadBusinesses(57);
    atBranchList();
    // Collects the reported failures in place of showing them, so that the test can compare the
    // error itself.
    const told: object[] = [];
    registerErrorPopup(failure => told.push(failure));
    await open('colendingDescription', {restaurantId: 5701});
    await waitFor(() => expect(told).toEqual([new Error('No answer')]));
    expect(store.getState().popup.list).toEqual([]);
  });

  test('a link is tracked and stored if the caller asks for it', async () => {
    const events: object[] = [];
    addTrackingSink({customTrackEvent: event => events.push(event)});
    atHome();
    await open('promotionList/', {tracking: true, ec: 'push', source: 12}, true);
    await open('promotionList', {});
    // The source 12 of the link arrives as sourceId 12, and cd names the part of the home that is
    // in front. The second link doesn't ask for tracking, so it adds no event.
    expect(events).toEqual([
      {ec: 'push', ea: 'impress', el: '', cd: 'manageBranch', c: {sourceScreen: 'external_link', sourceId: 12}},
    ]);
    expect(store.getState().deepLinkParams.page).toBe('promotionList');
    resetDeeplink();
    expect(store.getState().deepLinkParams).toEqual({page: '', params: {}});
  });
});
