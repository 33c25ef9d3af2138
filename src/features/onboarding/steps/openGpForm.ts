import {getHomeScreenName, navigate} from '@/base/navigate';
import {t} from '@/i18n/i18n';
import {openGpSelfSignUp} from '@/shared/shop/openGpSelfSignUp';
import {checkPermission} from '@/store/currentReaders';
import {actionsAlert} from '@/store/operations/alert';
import type {AppThunk} from '@/store/types';
import {trackOnboardingGPBanner} from './trackers';

/** Leads out of the onboarding to the sign-up for the fee programme. The way back from there ends at the home. */
export const openGpForm = (): AppThunk => dispatch => {
  if (!checkPermission('CONTRACT_CONTRACT')) {
    dispatch(actionsAlert.setCustomAlert(t('contract.alert.title'), t('contract.alert.description')));
    return;
  }
  trackOnboardingGPBanner.click();
  navigate(getHomeScreenName());
  openGpSelfSignUp('onboarding');
};
