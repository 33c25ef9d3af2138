import {fireAndForget} from '@/base/fireAndForget';
import {navigate} from '@/base/navigate';
import {actionsUserSettings} from '@/store/operations/userSettings';
import type {AppThunk} from '@/store/types';

import {showDeletionRequestedToast} from './deletionRequestedToast';

/** In the order on the screen. */
export const deletionReasons = ['APP_PROBLEM', 'CLOSE_BUSINESS', 'DONT_WANT_TO_USE_ANYMORE', 'OTHER'] as const;
export type DeletionReason = (typeof deletionReasons)[number];

export type VerifyType = 'OTP' | 'PASSWORD';

/** The route params of the last step, which verifies the user. */
export type DeletionParams = {verifyType: VerifyType; reason: DeletionReason; description: string};

/** Also reloads the settings, since the account shows the date of the request. */
export const returnAfterDeletionRequest = (): AppThunk => dispatch => {
  dispatch(showDeletionRequestedToast());
  fireAndForget(dispatch(actionsUserSettings.getUserSettings()));
  navigate('account');
};
