/*
 * Holds what the buttons of the delivery cards do. Each step is wrapped in a permission check and
 * used in `cards` as a thunk, which the card dispatches on a press.
 */
import {navigate} from '@/base/navigate';
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {openGpSelfSignUp} from '@/shared/shop/openGpSelfSignUp';
import {requirePermission} from '@/shared/shop/requirePermission';

export const openOnboarding = requirePermission('BIZINFO_MANAGE_DELIVERY_STATUS', () => {
  customTrackEvent({ec: 'openDelivery', ea: EVENT_ACTION.click, el: 'onboarding'});
  navigate('onboarding');
});

/** For a region that the platform will serve soon. */
export const openEarlyOnboarding = requirePermission('BIZINFO_MANAGE_DELIVERY_STATUS', () => navigate('onboarding'));

/**
 * Needs the contract permission rather than the one for the delivery status.
 */
export const openContractSignUp = requirePermission('CONTRACT_CONTRACT', () => {
  customTrackEvent({ec: 'homePageSignUpGP', ea: EVENT_ACTION.click, el: 'gpSelfSignUp'});
  openGpSelfSignUp('home');
});
