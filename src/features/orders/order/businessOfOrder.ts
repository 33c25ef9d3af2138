import {settleOrTimeOut} from '@/base/settleOrTimeOut';
import {selectAccessToken} from '@/services/api/state/apiToken';
import {isRefused} from '@/services/graphql/errors';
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

type ReloadReason = 'unknown shop' | 'refused order';

let lastReload: {startedAt: number; reason: ReloadReason; result: Promise<unknown>} | undefined;

/**
 * Loads the shops again, but once a minute at most, since events for a previous user may come all the time. A reload
 * after a refused order doesn't count for an unknown shop, which the user may have been given since then. Never fails.
 */
async function reloadShops(reason: ReloadReason): Promise<void> {
  const now = performance.now();
  const mayShopBeNewer = reason === 'unknown shop' && lastReload?.reason === 'refused order';
  if (!lastReload || now - lastReload.startedAt >= 60_000 || mayShopBeNewer) {
    lastReload = {startedAt: now, reason, result: settleOrTimeOut(getStore().dispatch(renewBusinesses()))};
  }
  await lastReload.result;
}

/** Loads the shops again if an event names an unknown one, which the user may have been given a moment ago. */
export async function reloadShopsIfUnknown(businessId: number): Promise<void> {
  if (isOtherUsersShop(businessId)) await reloadShops('unknown shop');
}

/**
 * Loads the shops again if the server has refused an order of this shop. The user may have been removed from the shop's
 * staff, and `renewBusinesses` then shows an alert that says so.
 */
export function reloadShopsIfRefused(businessId: number, failure: unknown) {
  if (isRefused(failure) && !isOtherUsersShop(businessId)) void reloadShops('refused order');
}

export const isSignedIn = () => Boolean(selectAccessToken(getStore().getState()));
