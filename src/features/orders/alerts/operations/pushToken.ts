import {execPromise} from '@/base/execPromise';
import {getSalesforceMessagingInAppEnabled} from '@/config/flags';
import {push} from '@/device/push';
import {messagingInAppChat} from '@/shared/support/messagingInAppChat';
import type {AppThunk} from '@/store/types';

import {enrollDeviceSurely} from '../enrollDevice';
import {eventPushToken} from '../state/pushToken';

/** Keep and obtain the device's address for push messages. */
export const actionsPushToken = {
  setPushToken:
    (token: string | null): AppThunk<string | null> =>
    dispatch => {
      dispatch(eventPushToken.setPushToken(token));
      return token;
    },

  /** Gets the address for this session, and tells the platform and the support chat. */
  getPushToken: (): AppThunk<Promise<void>> => async dispatch => {
    if (!(await push.isSupported())) return;
    // Messages without a notice reach the app without the permission, too.
    await execPromise(push.requestPermission());
    const token = (await push.getToken()) || '';
    dispatch(actionsPushToken.setPushToken(token));
    void enrollDeviceSurely(token);

    if (!getSalesforceMessagingInAppEnabled()) return;
    const [platformToken] = await execPromise(push.getPlatformToken());
    if (platformToken) await messagingInAppChat.registerToken(platformToken);
  },
};
