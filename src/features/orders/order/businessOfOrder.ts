import {settleOrTimeOut} from '@/base/settleOrTimeOut';
import {selectAccessToken} from '@/services/api/state/apiToken';
import {businessSelectors} from '@/store/businessSelectors';
import {getStore} from '@/store/current';
import {renewBusinesses} from '@/store/operations/reloadBusiness';

/** The user's business that an event or a message names. */
export const findUserBusiness = (businessId: number) =>
  businessSelectors.allBusinessList(getStore().getState()).find(({id}) => id === businessId);

/** Whether new orders ring until somebody comes. Only a clear "no" of the business makes them ring once. */
export const isVoiceContinuous = (businessId: number) =>
  findUserBusiness(businessId)?.dpqInformation?.notificationSettings?.continuousVoiceNotificationEnabled ?? true;

/**
 * Whether an event is about somebody else's order. The broker remembers subscriptions, so events of an earlier account
 * still come in. Without a list of businesses nobody can tell.
 */
export const isOtherUsersShop = (businessId: number) =>
  Boolean(getStore().getState().chain.value && !findUserBusiness(businessId));

let lastLook: {at: number; answer: Promise<unknown>} | undefined;

/**
 * To be awaited before anything follows from an event: the user may have been given its shop a moment ago. An earlier
 * account's events cost one question a minute. Never fails.
 */
export async function learnOfShop(businessId: number): Promise<void> {
  if (!isOtherUsersShop(businessId)) return;
  const now = performance.now();
  if (!lastLook || now - lastLook.at >= 60_000) {
    lastLook = {at: now, answer: settleOrTimeOut(getStore().dispatch(renewBusinesses()))};
  }
  await lastLook.answer;
}

export const isSignedIn = () => Boolean(selectAccessToken(getStore().getState()));
