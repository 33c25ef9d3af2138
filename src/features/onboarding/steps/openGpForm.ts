import {getHomeScreenName, navigate} from '@/base/navigate';
import {t} from '@/i18n/i18n';
import {openGpSelfSignUp} from '@/shared/shop/openGpSelfSignUp';
import {checkPermission} from '@/store/currentReaders';
import {actionsAlert} from '@/store/operations/alert';
import type {AppThunk} from '@/store/types';
import {trackOnboardingGPBanner} from './trackers';

/** Opens the sign-up for the commission (GP) programme. Closes the onboarding, so going back leads to the home. */
export const openGpForm = (): AppThunk => dispatch => {
  if (!checkPermission('CONTRACT_CONTRACT')) {
    dispatch(actionsAlert.setCustomAlert(t('contract.alert.title'), t('contract.alert.description')));
    return;
  }
  trackOnboardingGPBanner.click();
  navigate(getHomeScreenName());
  openGpSelfSignUp('onboarding');
};
