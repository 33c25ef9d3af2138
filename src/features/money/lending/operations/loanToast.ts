import {fireAndForget} from '@/base/fireAndForget';
import {dateLib} from '@/i18n/dates';
import {eventLoanBorrowerCandidate} from '@/shared/lending/state/coLending';
import {actionsStorage} from '@/store/operations/storage';
import type {AppThunk, RootState} from '@/store/types';
import {customToast} from '@/ui/customToast';

import {BannerState} from '../bannerState';

/** Stored in place of the number of dismissals, once staff have accepted the toast. */
const SIGNED_UP = -1;

const today = () => dateLib().startOf('day');

const hideToast = (): AppThunk => dispatch => {
  dispatch(eventLoanBorrowerCandidate.setLoanToastVisible(false));
  customToast.hide();
};

/** False if staff have dismissed the toast too often or too recently, or have accepted it. */
function isToastDue({config, storage}: RootState, businessId: number): boolean {
  const {loanToastDismissMaximumCount, loanToastDismissDateInterval} = config.value?.omxConfig ?? {};

  const dismissCount = storage.loanToastDismissCount?.[businessId] ?? 0;
  const maxDismissCount = loanToastDismissMaximumCount || 3;
  if (dismissCount === SIGNED_UP || dismissCount >= maxDismissCount) return false;

  const dismissedAt = storage.loanToastLastDismissDate?.[businessId];
  const pauseDays = loanToastDismissDateInterval || 2;
  return !dismissedAt || dateLib().diff(dismissedAt, 'day') > pauseDays;
}

/**
 * The toast that invites a shop to complete its loan application in the bank's app. The device counts for each shop how
 * often staff have dismissed it.
 */
export const loanToast = {
  /** Shows the toast if it is due, and the user can now go on in the bank's app (`PROCESSED`). */
  calculateLoanToastStatus:
    (businessId: number, bannerState?: BannerState): AppThunk =>
    (dispatch, getState) => {
      if (bannerState !== BannerState.PROCESSED || !isToastDue(getState(), businessId)) return;

      dispatch(eventLoanBorrowerCandidate.setLoanToastVisible(true));
      customToast.show({
        type: 'loanToast',
        position: 'bottom',
        onLater: shopId => dispatch(loanToast.dimissLoanToast(shopId)),
        onApply: shopId => dispatch(loanToast.acceptLoanToast(shopId)),
      });
    },

  /** Hides the toast for some days. */
  dimissLoanToast:
    (businessId: number): AppThunk =>
    (dispatch, getState) => {
      const {loanToastDismissCount: counts, loanToastLastDismissDate: dates} = getState().storage;
      const count = (counts?.[businessId] ?? 0) + 1;
      fireAndForget(dispatch(actionsStorage.set('loanToastDismissCount', {...counts, [businessId]: count})));
      const date = today().toDate();
      fireAndForget(dispatch(actionsStorage.set('loanToastLastDismissDate', {...dates, [businessId]: date})));
      dispatch(hideToast());
    },

  /** Hides the toast for good, since staff continue the application. */
  acceptLoanToast:
    (businessId: number): AppThunk =>
    (dispatch, getState) => {
      const counts = {...getState().storage.loanToastDismissCount, [businessId]: SIGNED_UP};
      fireAndForget(dispatch(actionsStorage.set('loanToastDismissCount', counts)));
      dispatch(hideToast());
    },
};
