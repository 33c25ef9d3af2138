/*
 * Maps each popup name to a component that loads on demand, and makes sure that a broken popup
 * can't hold up the queue. Popup looks up the current name here and draws the result. If loading
 * fails, the placeholder renders CloseCurrentPopup; if drawing fails, Popup's ErrorBoundary does.
 * Either way the store changes, and Popup goes on to the next name.
 */
import {type ComponentType, useEffect} from 'react';

import {getFrontRouteKey} from '@/base/navigate';
import {getStore} from '@/store/current';
import {actionsPopup} from '@/store/operations/popup';
import {type PopupName, selectAskedPopup} from '@/store/state/popup';
import {lazyComponent} from '@/ui/lazyComponent';

/** Rendered in place of a popup that can't be shown. Closes the popup, so that the next one shows. */
export function CloseCurrentPopup() {
  // Runs once per mount, in an effect, because a dispatch during rendering would update Popup
  // while React still draws. Running twice could also close the popup after this one.
  useEffect(() => {
    const {dispatch, getState} = getStore();
    // Popup prefers the one opened by the user on the front route, so the same selector tells
    // which of the two is on display. Closing the wrong kind would leave the broken popup in
    // place.
    const isOpenedByUser = selectAskedPopup(getState(), getFrontRouteKey()) !== undefined;
    dispatch(isOpenedByUser ? actionsPopup.closePopupFromAction() : actionsPopup.close());
  }, []);
  return null;
}

/**
 * Draws nothing while the code is still loading, and closes the popup only once loading has
 * failed.
 */
const PopupPlaceholder = ({hasFailed}: {hasFailed: boolean}) => (hasFailed ? <CloseCurrentPopup /> : null);

/**
 * Takes a function and not a promise, so that building the registry doesn't start any import.
 */
const popup = (load: () => Promise<{default: ComponentType}>) => lazyComponent(load, PopupPlaceholder);

/** Each popup loads when it first shows, and closes itself. */
export const popupRegistry: Record<PopupName, ComponentType> = {
  announcement: popup(() => import('@/features/support/announcements/popup/Announcement')),
  cancelOrder: popup(() => import('@/features/popups/queued/CancelOrder')),
  cannotApplyLoanPopup: popup(() => import('@/features/money/lending/popups/CannotApplyLoan')),
  changePassword: popup(() => import('@/features/popups/queued/ChangePassword')),
  condimentBottomSheet: popup(() => import('@/features/popups/queued/CondimentBottomSheet')),
  cSatSurvey: popup(() => import('@/features/popups/survey/CSATSurvey')),
  expansionPopup: popup(() => import('@/features/popups/queued/ExpansionPopup')),
  expatTranslationBottomsheet: popup(() => import('@/features/popups/queued/ExpatTranslationBottomsheet')),
  gpContractVersion: popup(() => import('@/features/popups/queued/GPContractVersionPopup')),
  holidayPopup: popup(() => import('@/features/popups/queued/HolidayPopup')),
  insightPopup: popup(() => import('@/features/popups/queued/InsightPopup')),
  insightSurveyDialog: popup(() => import('@/features/popups/queued/SurveyDialog')),
  loanStartRepaymentPopup: popup(() => import('@/features/money/lending/popups/LoanStartRepaymentPopup')),
  loanStopDeductionPopup: popup(() => import('@/features/money/lending/popups/LoanStopDeductionPopup')),
  manageMenuOnPosManagerModal: popup(() => import('@/features/popups/queued/ManageMenuOnPosManagerModal')),
  newDesign: popup(() => import('@/features/popups/queued/NewDesignSheet')),
  newVersionUpdate: popup(() => import('@/features/popups/queued/NewVersionUpdate')),
  tutorialGp: popup(() => import('@/features/popups/tutorialGp/TutorialGp')),
};
