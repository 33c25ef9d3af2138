import {fireAndForget} from '@/base/fireAndForget';
import {keychain} from '@/device/keychain';
import {stopPeriodicRefresh} from '@/services/api/operations/apiToken';
import {tellSignOut} from '@/services/api/sharedSession';
import {eventApiToken} from '@/services/api/state/apiToken';
import {endBackgroundService} from '@/shared/alerts/backgroundNotices';
import type {AppThunk} from '@/store/types';
import {forgetUser} from '../telemetry/identifyUser';
import {sendSignOut} from './signOuts';

/**
 * Ends the session on this device at once, and tells the server in the background. `isThisWindow`: false if the user
 * has signed out in another window of the browser.
 */
export const endSession =
  (isThisWindow: boolean): AppThunk =>
  (dispatch, getState) => {
    const {pushToken, apiToken} = getState();
    if (isThisWindow) tellSignOut(apiToken);
    // The request gets a copy of the session, since the store forgets the session at once.
    const {refreshToken} = apiToken;
    if (refreshToken) fireAndForget(dispatch(sendSignOut({...apiToken, refreshToken}, pushToken)));
    fireAndForget(keychain.remove('token'));
    stopPeriodicRefresh();
    void endBackgroundService();
    forgetUser();
    dispatch(eventApiToken.removeToken());
  };
