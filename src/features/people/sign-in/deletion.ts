import {fireAndForget} from '@/base/fireAndForget';
import {navigate} from '@/base/navigate';
import {actionsUserSettings} from '@/store/operations/userSettings';
import type {AppThunk} from '@/store/types';

import {showDeletionRequestedToast} from './deletionRequestedToast';

/** In the order in which they are offered. */
export const deletionReasons = ['APP_PROBLEM', 'CLOSE_BUSINESS', 'DONT_WANT_TO_USE_ANYMORE', 'OTHER'] as const;
export type DeletionReason = (typeof deletionReasons)[number];

export type VerifyType = 'OTP' | 'PASSWORD';

/** Travels through the screens of the deletion. */
export type DeletionParams = {verifyType: VerifyType; reason: DeletionReason; description: string};

/** Thanks the user and goes back to the account, which then shows the request. */
export const returnAfterDeletionRequest = (): AppThunk => dispatch => {
  dispatch(showDeletionRequestedToast());
  fireAndForget(dispatch(actionsUserSettings.getUserSettings()));
  navigate('account');
};
