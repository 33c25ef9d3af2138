import {navigate} from '@/base/navigate';
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {t} from '@/i18n/i18n';
import {openGpSelfSignUp} from '@/shared/shop/openGpSelfSignUp';
import {actionsAlert} from '@/store/operations/alert';
import type {Permission} from '@/store/permission';
import {hasPermissionInNamespace} from '@/store/permissionSelectors';
import type {AppThunk} from '@/store/types';

/** Takes a step that only some staff may take, and tells the others so. */
const step =
  (right: Permission, take: () => void): AppThunk =>
  (dispatch, getState) => {
    if (hasPermissionInNamespace(getState(), right)) return take();
    const [title, message] = [t('onboarding.alert.permission_title'), t('onboarding.alert.permission_description')];
    dispatch(actionsAlert.setCustomAlert(title, message));
  };

export const openDelivery = step('BIZINFO_MANAGE_DELIVERY_STATUS', () => {
  customTrackEvent({ec: 'openDelivery', ea: EVENT_ACTION.click, el: 'onboarding'});
  navigate('onboarding');
});

export const openDeliverySoon = step('BIZINFO_MANAGE_DELIVERY_STATUS', () => navigate('onboarding'));

export const signUpGp = step('CONTRACT_CONTRACT', () => {
  customTrackEvent({ec: 'homePageSignUpGP', ea: EVENT_ACTION.click, el: 'gpSelfSignUp'});
  openGpSelfSignUp('home');
});
