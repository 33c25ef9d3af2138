import type {PageRequest} from '@/base/deepLinks';
import {fireAndForget} from '@/base/fireAndForget';
import {storeMainMenuTried} from '@/base/readiness';
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import type {LinkParams, LinkValue} from '@/base/url';
import {minimizeSupportChat} from '@/shared/support/supportChat';
import {consentReady} from '@/store/consentReady';
import {createLatestLinkCheck} from '@/store/createLatestLinkCheck';
import {getStore} from '@/store/current';

import {eventDeepLinkParams} from '../state/deepLinkParams';
import {openLoanPage} from './loanLink';
import {openAfterWait, openAtOnce, type Page} from './openPage';
import {hideChooser, mustWait, stopWaiting, waitUntilReady} from './waitForShop';

// Opens the page of a link, once the user has answered the consents, is signed in and, if the page needs a shop, has
// chosen one.

/** Pages on a shop's home. They always need a shop, even if the link says otherwise: the home would be empty. */
const homePages = new Set(['homepage', 'manageBranch', 'manageMenu', 'editMenu']);

/**
 * Opens a page once the user is signed in and, if needed, has chosen a shop. `isWanted`: false once the page shouldn't
 * open any more.
 */
export async function subscribeDeeplinkNavigation(request: PageRequest, isWanted = createLatestLinkCheck()) {
  const {pageName = '', isRequireRestaurant = true, otherProps = {}, isOwn = false, callback = () => {}} = request;
  const page: Page = {name: pageName, params: otherProps, isFromApp: isOwn, needsShop: isRequireRestaurant};
  if (!(await consentReady(isWanted))) return;

  const hasReplacedPage = stopWaiting();
  if (!mustWait(getStore().getState(), page.needsShop)) {
    // The replaced page may have opened the chooser.
    if (hasReplacedPage) hideChooser();
    callback();
    await openAtOnce(page);
    return;
  }
  waitUntilReady(page.needsShop, async () => {
    // A consent page may have opened meanwhile, behind the chooser.
    if (!(await consentReady(isWanted))) return;
    callback();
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

/** Opens the page of a link. `mustStore`: also keeps the link in the store, for later analytics events. */
export async function handleDeepLink(page: string, params: LinkParams, mustStore = false) {
  const isWanted = createLatestLinkCheck();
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
