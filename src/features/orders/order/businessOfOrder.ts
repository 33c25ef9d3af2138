import {settleOrTimeOut} from '@/base/settleOrTimeOut';
import {selectAccessToken} from '@/services/api/state/apiToken';
import {businessSelectors} from '@/store/businessSelectors';
import {getStore} from '@/store/current';
import {renewBusinesses} from '@/store/operations/renewBusinesses';

/** Returns the user's business with this id, whichever mode the app is in. */
export const findUserBusiness = (businessId: number) =>
  businessSelectors.allBusinessList(getStore().getState()).find(({id}) => id === businessId);

/** True if new orders of the shop ring until staff come. That is the default. Otherwise they ring once. */
export const ringsUntilStaffCome = (businessId: number) =>
  findUserBusiness(businessId)?.dpqInformation?.notificationSettings?.continuousVoiceNotificationEnabled ?? true;

/**
 * True if the user doesn't have the shop. The broker remembers subscriptions, so events for the previous user still
 * come in. False as long as the user's shops aren't loaded.
 */
export const isOtherUsersShop = (businessId: number) =>
  Boolean(getStore().getState().chain.value && !findUserBusiness(businessId));

let lastReload: {startedAt: number; result: Promise<unknown>} | undefined;

/**
 * Loads the shops again if an event names an unknown one, which the user may have been given a moment ago. Events for a
 * previous user cause one request a minute at most. Never fails.
 */
export async function reloadShopsIfUnknown(businessId: number): Promise<void> {
  if (!isOtherUsersShop(businessId)) return;
  const now = performance.now();
  if (!lastReload || now - lastReload.startedAt >= 60_000) {
    lastReload = {startedAt: now, result: settleOrTimeOut(getStore().dispatch(renewBusinesses()))};
  }
  await lastReload.result;
}

export const isSignedIn = () => Boolean(selectAccessToken(getStore().getState()));
