import {type ComponentType, useEffect} from 'react';

import {getStore} from '@/store/current';
import {actionsPopup} from '@/store/operations/popup';
import type {PopupName} from '@/store/state/popup';
import {onFirstUse} from '@/ui/onFirstUse';

/** Stands where a popup can't be shown, and makes room for the next one. */
export function Leave() {
  useEffect(() => {
    const {dispatch, getState} = getStore();
    dispatch(getState().popup.popupFromAction ? actionsPopup.closePopupFromAction() : actionsPopup.close());
  }, []);
  return null;
}

const Waiting = ({hasFailed}: {hasFailed: boolean}) => (hasFailed ? <Leave /> : null);

const popup = (load: () => Promise<{default: ComponentType}>) => onFirstUse(load, Waiting);

/** Every popup that can be queued, each loaded when it first shows. It closes itself. One that isn't built yet is `Leave`. */
export const popupRegistry: Record<PopupName, ComponentType> = {
  announcement: Leave,
  cancelOrder: popup(() => import('@/features/popups/queued/CancelOrder')),
  cannotApplyLoanPopup: Leave,
  changePassword: popup(() => import('@/features/popups/queued/ChangePassword')),
  condimentBottomSheet: popup(() => import('@/features/popups/queued/CondimentBottomSheet')),
  cSatSurvey: Leave,
  expansionPopup: popup(() => import('@/features/popups/queued/ExpansionPopup')),
  expatTranslationBottomsheet: Leave,
  gpContractVersion: popup(() => import('@/features/popups/queued/GPContractVersionPopup')),
  holidayPopup: popup(() => import('@/features/popups/queued/HolidayPopup')),
  insightPopup: Leave,
  insightSurveyDialog: Leave,
  loanStartRepaymentPopup: Leave,
  loanStopDeductionPopup: Leave,
  manageMenuOnPosManagerModal: popup(() => import('@/features/popups/queued/ManageMenuOnPosManagerModal')),
  newDesign: popup(() => import('@/features/popups/queued/NewDesignSheet')),
  newVersionUpdate: popup(() => import('@/features/popups/queued/NewVersionUpdate')),
  tutorialGp: Leave,
};
