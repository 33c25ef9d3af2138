import {selectAccessToken} from '@/services/api/state/apiToken';
import {businessSelectors} from '@/store/businessSelectors';
import {getStore} from '@/store/current';

/** The user's business that an event or a message names. */
export const businessOf = (businessId: number) =>
  businessSelectors.allBusinessList(getStore().getState()).find(({id}) => id === businessId);

/** Whether new orders ring until somebody comes. Only a clear "no" of the business makes them ring once. */
export const isVoiceContinuous = (businessId: number) =>
  businessOf(businessId)?.dpqInformation?.notificationSettings?.continuousVoiceNotificationEnabled ?? true;

/**
 * Whether an event is about somebody else's order. The broker remembers subscriptions, so events of an earlier account
 * still come in. Without a list of businesses nobody can tell.
 */
export const isForeign = (businessId: number) => Boolean(getStore().getState().chain.value && !businessOf(businessId));

export const isSignedIn = () => Boolean(selectAccessToken(getStore().getState()));
