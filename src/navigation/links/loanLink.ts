/*
 * Opens the loan page for one shop of the user. A link passes through openLoanPage, which waits
 * for the consents, finds and sets the shop, goes to the home and then hands over to
 * handleDeeplinkFromPOS. That second step works on the shop already set in the store: it requests
 * the loan candidate and opens either the page or a popup of refusal.
 */
import type {PageRequest} from '@/base/deepLinks';
import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {getHomeScreenName, navigate, openLinkedRoute} from '@/base/navigate';
import {showFailure} from '@/base/showFailure';
import {runWithUnsavedCheck} from '@/base/unsavedCheck';
import type {LinkParams} from '@/base/url';
import {getCoLendBannerState2} from '@/features/money/lending/bannerState';
import {actionsCoLending} from '@/features/money/lending/operations/coLending';
import {businessSelectors} from '@/store/businessSelectors';
import {consentReady} from '@/store/consentReady';
import {getStore} from '@/store/current';
import {actionsRestaurant} from '@/store/operations/restaurant';
import {beginShopChoice} from '@/store/operations/switchToBusiness';
import {selectPermissions} from '@/store/permissionSelectors';

/** Opens the loan page by a link of the point-of-sale app, if the shop has a loan offer. */
export async function handleDeeplinkFromPOS({pageName = '', otherProps = {}}: PageRequest) {
  const {dispatch, getState} = getStore();
  // Both the permission and an offer are needed. Without the permission the request still runs,
  // but the popup shows even if there is an offer.
  const mayTakeLoans = selectPermissions(getState()).includes('LOAN_OFFER');
  if (getState().coLending.loanBorrowerCandidate.value) dispatch(actionsCoLending.resetColending());
  // execPromise returns the error as the second item instead of throwing it, so a failed request
  // ends with a message and not with the popup.
  const [response, failure] = await execPromise(dispatch(actionsCoLending.getLoanBorrowerCandidate()));
  if (failure) {
    showFailure(failure);
    return;
  }
  const hasOffer = getCoLendBannerState2(response?.loanBorrowerCandidate) !== undefined;
  if (mayTakeLoans && hasOffer) openLinkedRoute(pageName, otherProps);
  else dispatch(actionsCoLending.showCannotApplyLoanPopup());
}

export async function openLoanPage(page: string, params: LinkParams, isWanted: () => boolean) {
  const {dispatch, getState} = getStore();
  if (!(await consentReady(isWanted))) return;
  // The sender adds two characters to the id.
  const id = String(params.restaurantId).slice(0, -2);
  // For example, a restaurantId of 4512 gives "45". Ids are compared as text, since the link's id
  // has just been cut as a string.
  const shop = businessSelectors.allBusinessList(getState()).find(shop => String(shop.id) === id);
  if (!shop) {
    dispatch(actionsCoLending.showCannotApplyLoanPopup());
    return;
  }
  // Taken before the wait below, so that a choice that became outdated meanwhile doesn't navigate.
  const isOutdated = beginShopChoice();
  await dispatch(actionsRestaurant.set(shop, isOutdated));
  if (isOutdated()) return;
  runWithUnsavedCheck(
    () => navigate(getHomeScreenName()),
    () => fireAndForget(handleDeeplinkFromPOS({pageName: page, otherProps: params})),
  );
}
