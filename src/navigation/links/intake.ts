import type {PageRequest} from '@/base/deepLinks';
import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {getHomeScreenName, navigate, openLinkedRoute, runWithUnsavedCheck} from '@/base/navigate';
import {storeMainMenuTried} from '@/base/readiness';
import {showFailure} from '@/base/showFailure';
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import type {LinkParams, LinkValue} from '@/base/url';
import {getCoLendBannerState2} from '@/features/money/lending/bannerState';
import {actionsCoLending} from '@/features/money/lending/operations/coLending';
import {createSameUserCheck} from '@/services/api/sessionEnd';
import {minimizeSupportChat} from '@/shared/support/supportChat';
import {businessSelectors} from '@/store/businessSelectors';
import {consentReady, createStillWantedCheck} from '@/store/consentReady';
import {getStore} from '@/store/current';
import {actionsPopup} from '@/store/operations/popup';
import {actionsRestaurant} from '@/store/operations/restaurant';
import {beginShopChoice} from '@/store/operations/switchToBusiness';
import {selectPermissions} from '@/store/permissionSelectors';
import type {RootState} from '@/store/types';
import {actionsDeeplink} from '../operations/deeplink';
import {eventDeepLinkParams} from '../state/deepLinkParams';
import {openAfterWait, openAtOnce, type Page} from './openPage';

// Opens the page of a link, once the user has answered the consents, is signed in and, if the page needs a shop, has
// chosen one. Staff choose it in a dialog, which is called the chooser here.

/** Milliseconds until the chooser opens, and until popups show again after it. */
const CHOOSER_DELAY = 500;

/** Pages on a shop's home. They always need a shop, even if the link says otherwise: the home would be empty. */
const homePages = new Set(['homepage', 'manageBranch', 'manageMenu', 'editMenu']);

/** Set while a page waits for a session or a shop. Only one page can wait: a newer one replaces it. */
let currentWait: {stop: () => void} | undefined;

/** True if the page can't open yet, since a session or a shop is missing. */
function mustWait(state: RootState, needsShop: boolean) {
  if (!state.apiToken.accessToken) return true;
  const isShopOpen = Boolean(state.restaurant.value);
  if (isShopOpen) return false;
  // If the user has both restaurants and cloud kitchens, the list is empty until staff choose between them. A shop may
  // be open before that choice, since a notice can open one.
  const hasShopList = businessSelectors.businessList(state).length > 0;
  return needsShop || !hasShopList;
}

/** Opens the dialog in which staff choose the page's shop, and blocks popups, which would cover it. */
function showChooser(isStillWaiting: () => boolean) {
  const {dispatch} = getStore();
  dispatch(actionsPopup.setDisable(true, 'link'));
  setTimeout(() => isStillWaiting() && dispatch(actionsDeeplink.setDeeplinkVisible(true)), CHOOSER_DELAY);
}

function hideChooser() {
  const {dispatch} = getStore();
  dispatch(actionsDeeplink.resetDeeplink());
  setTimeout(() => {
    // A newer link may be waiting by then, and needs the block.
    if (!currentWait) dispatch(actionsPopup.setDisable(false, 'link'));
  }, CHOOSER_DELAY);
}

/** Calls `onReady` once `mustWait` is false. */
function waitUntilReady(needsShop: boolean, onReady: () => void) {
  const {getState, subscribe} = getStore();
  const isForThisUser = createSameUserCheck();
  const stop = subscribe(() => {
    if (mustWait(getState(), needsShop)) return;
    // Unsubscribe first: the next steps change the store again.
    stop();
    currentWait = undefined;
    hideChooser();
    if (isForThisUser()) onReady();
  });
  const thisWait = {stop};
  currentWait = thisWait;
  if (needsShop) showChooser(() => currentWait === thisWait);
}

/**
 * Opens a page once the user is signed in and, if needed, has chosen a shop. `isWanted`: false once the page shouldn't
 * open any more.
 */
export async function subscribeDeeplinkNavigation(
  {
    pageName = '',
    isRequireRestaurant: needsShop = true,
    otherProps: params = {},
    isOwn: isFromApp = false,
    callback: beforeOpening = () => {},
  }: PageRequest,
  isWanted = createStillWantedCheck(),
) {
  const page: Page = {name: pageName, params, isFromApp, needsShop};
  if (!(await consentReady(isWanted))) return;

  const replacedWait = currentWait;
  replacedWait?.stop();
  currentWait = undefined;

  if (!mustWait(getStore().getState(), needsShop)) {
    // The replaced page may have opened the chooser.
    if (replacedWait) hideChooser();
    beforeOpening();
    await openAtOnce(page);
    return;
  }
  waitUntilReady(needsShop, async () => {
    // A consent page may have opened meanwhile, behind the chooser.
    if (!(await consentReady(isWanted))) return;
    beforeOpening();
    await openAfterWait(page);
  });
}

const textOf = (value: LinkValue | LinkValue[] | undefined) => (value ? String(value) : '');

function trackDeeplink({ec, ea, el, cd, source}: LinkParams) {
  customTrackEvent({
    ec: textOf(ec),
    ea: textOf(ea) || EVENT_ACTION.impress,
    el: textOf(el),
    cd: textOf(cd),
    c: source ? {sourceScreen: 'external_link', sourceId: source} : undefined,
  });
}

/** Opens the loan page by a link of the point-of-sale app, if the shop has a loan offer. */
export async function handleDeeplinkFromPOS({pageName = '', otherProps = {}}: PageRequest) {
  const {dispatch, getState} = getStore();
  const mayTakeLoans = selectPermissions(getState()).includes('LOAN_OFFER');
  if (getState().coLending.loanBorrowerCandidate.value) dispatch(actionsCoLending.resetColending());
  const [response, failure] = await execPromise(dispatch(actionsCoLending.getLoanBorrowerCandidate()));
  if (failure) {
    showFailure(failure);
    return;
  }
  const hasOffer = getCoLendBannerState2(response?.loanBorrowerCandidate) !== undefined;
  if (mayTakeLoans && hasOffer) openLinkedRoute(pageName, otherProps);
  else dispatch(actionsCoLending.showCannotApplyLoanPopup());
}

async function openLoanPage(page: string, params: LinkParams, isWanted: () => boolean) {
  const {dispatch, getState} = getStore();
  if (!(await consentReady(isWanted))) return;
  // The sender adds two characters to the id.
  const id = String(params.restaurantId).slice(0, -2);
  const shop = businessSelectors.allBusinessList(getState()).find(shop => String(shop.id) === id);
  if (!shop) {
    dispatch(actionsCoLending.showCannotApplyLoanPopup());
    return;
  }
  const isOutdated = beginShopChoice();
  await dispatch(actionsRestaurant.set(shop, isOutdated));
  if (isOutdated()) return;
  runWithUnsavedCheck(
    () => navigate(getHomeScreenName()),
    () => fireAndForget(handleDeeplinkFromPOS({pageName: page, otherProps: params})),
  );
}

/** Opens the page of a link. `mustStore`: also keeps the link in the store, for later analytics events. */
export async function handleDeepLink(page: string, params: LinkParams, mustStore = false) {
  const isWanted = createStillWantedCheck();
  await storeMainMenuTried;
  if (params.tracking) trackDeeplink(params);
  const pageName = page.replace(/\/$/, '');
  if (mustStore) getStore().dispatch(eventDeepLinkParams.setDeeplink({page: pageName, params}));
  fireAndForget(minimizeSupportChat());
  if (params.restaurantId !== undefined && pageName === 'colendingDescription')
    await openLoanPage(pageName, params, isWanted);
  else {
    const {isRequireRestaurant = true} = params;
    const needsShop = Boolean(isRequireRestaurant) || homePages.has(pageName);
    await subscribeDeeplinkNavigation({pageName, isRequireRestaurant: needsShop, otherProps: params}, isWanted);
  }
}
