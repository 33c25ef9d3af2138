import {execPromise} from '@/base/execPromise';
import {retryWithPauses} from '@/base/retryWithPauses';
import {getSalesforceMessagingInAppEnabled} from '@/config/flags';
import {push} from '@/device/push';
import {createSameUserCheck} from '@/services/api/sessionEnd';
import {messagingInAppChat} from '@/shared/support/messagingInAppChat';
import type {AppThunk} from '@/store/types';

import {enrollDeviceWithRetry} from '../enrollDevice';
import {eventPushToken} from '../state/pushToken';

/** Milliseconds between the tries. The push service is often not ready yet when a device has just started. */
const PAUSES = [2000, 10_000, 60_000, 600_000];

/** Gets and stores the device's address for push messages. */
export const actionsPushToken = {
  setPushToken:
    (token: string | null): AppThunk<string | null> =>
    dispatch => {
      dispatch(eventPushToken.setPushToken(token));
      return token;
    },

  /** Gets the address for this session, and tells the platform. */
  getPushToken: (): AppThunk<Promise<void>> => async dispatch => {
    if (!(await push.isSupported())) return;
    // Go on without the permission: push messages that show no notification still come.
    await execPromise(push.requestPermission());
    // Without an address, the platform gets an empty text.
    const token = (await retryWithPauses(push.getToken, PAUSES, createSameUserCheck())) || '';
    dispatch(actionsPushToken.setPushToken(token));
    void enrollDeviceWithRetry(token);
  },

  /** Gives the support chat this device's address for push messages, on devices that have the chat. */
  tellSupportChat: (): AppThunk<Promise<void>> => async () => {
    if (!getSalesforceMessagingInAppEnabled()) return;
    const [platformToken] = await execPromise(push.getPlatformToken());
    if (platformToken) await messagingInAppChat.registerToken(platformToken);
  },
};
