/*
 * Shows a closable toast that tells the user after how many days a requested deletion takes
 * effect. The period comes from the config in the store, so it is undefined until that is loaded.
 */
import {t} from '@/i18n/i18n';
import type {AppThunk, RootState} from '@/store/types';
import {actionsToast} from '@/ui/operations/toast';

/** Returns after how many days the server deletes an account. */
export const selectDeletionPeriod = (state: RootState) => state.config.value?.dpqConfig.userDeletionDayPeriod;

export const showDeletionRequestedToast = (): AppThunk => (dispatch, getState) => {
  const text = t('account.deleteUser.toast', {value: selectDeletionPeriod(getState())});
  const noIcon = undefined;
  dispatch(actionsToast.show(text, noIcon, t('common.close'), () => dispatch(actionsToast.close())));
};
