import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {shareRequests} from '@/base/shareRequests';
import {createSameUserCheck} from '@/services/api/sessionEnd';
import {requestWithRetry} from '@/services/graphql/retryWithBackoff';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {
  UpdateAcceptDailyBalanceReport,
  UpdateAccountRequest,
  UpdateOrderNotificationSoundInput,
  UpdateSubscribeMonthlyReport,
  UpdateSubscribeWeeklyReport,
  UpdateTestingModeRequest,
  UpdateUserSettingPhoneNumberInput,
} from '@/services/graphql/types.generated';

import {featureThunks} from '../featureThunks';
import {accepted, required} from '../serverAnswer';
import {eventUserSettings, type UserSettings} from '../state/userSettings';
import type {AppThunk} from '../types';
import {whileFetching} from '../whileFetching';

let lastRequestNumber = 0;
/** Number of the newest response or change in the store. Responses to earlier requests are stale, and are dropped. */
let storedRequestNumber = 0;

/** Makes the responses to all earlier loads stale. */
function dropEarlierLoads() {
  lastRequestNumber += 1;
  storedRequestNumber = lastRequestNumber;
}

const requestSettings = shareRequests((userId: number) => getGraphqlSdk().getUserSettings({userId}));

const loadSettings = (): AppThunk<Promise<UserSettings | undefined>> => async (dispatch, getState) => {
  const requestNumber = ++lastRequestNumber;
  const {my} = await requestSettings(getState().apiToken.userId ?? 0);
  const loaded = my.userSettings ?? undefined;
  if (requestNumber <= storedRequestNumber) return loaded;

  storedRequestNumber = requestNumber;
  const previous = getState().userSettings.value;
  // If another device with this login has switched the test mode, the lists hold orders of the other mode.
  const isModeSwitched = previous && loaded && previous.testingMode !== loaded.testingMode;
  if (isModeSwitched) dispatch(featureThunks.forgetOrders());
  dispatch(eventUserSettings.setUserSettings(loaded));
  dispatch(eventUserSettings.setError(false));
  return loaded;
};

/** Reloads the settings in the background, since another device may have changed them. Only after their first load. */
export const renewUserSettings = (): AppThunk<Promise<unknown>> => async (dispatch, getState) =>
  getState().userSettings.value && dispatch(loadSettings());

const sendWithSpinner =
  <Result>(send: () => Promise<Result>): AppThunk<Promise<Result>> =>
  dispatch =>
    whileFetching(dispatch, eventUserSettings.isFetching, send);

/** Sends a change, and merges the response into the settings in the store. */
const changeSettings =
  <Changed extends Partial<UserSettings>>(
    send: () => Promise<Changed | null | undefined>,
  ): AppThunk<Promise<Changed>> =>
  (dispatch, getState) =>
    whileFetching(dispatch, eventUserSettings.isFetching, async () => {
      const isSameUser = createSameUserCheck();
      const [changed, failure] = await execPromise(send().then(required));
      // The responses to these loads may lack the change.
      dropEarlierLoads();
      if (!changed) {
        // The server may have made the change anyway.
        fireAndForget(requestWithRetry(() => dispatch(loadSettings()), isSameUser));
        throw failure;
      }
      const {value} = getState().userSettings;
      dispatch(eventUserSettings.setUserSettings(value && {...value, ...changed}));
      return changed;
    });

export const actionsUserSettings = {
  getUserSettings: (): AppThunk<Promise<UserSettings | undefined>> => dispatch =>
    whileFetching(dispatch, eventUserSettings.isFetching, async () => {
      dispatch(eventUserSettings.setError(false));
      try {
        return await dispatch(loadSettings());
      } catch (error) {
        dispatch(eventUserSettings.setError(true));
        throw error;
      }
    }),

  /** If `newEmail` is the user's present address, the server sends the verification mail again. */
  changeEmail: (newEmail: string) =>
    sendWithSpinner(async () => {
      accepted((await getGraphqlSdk().userChangeEmail({in: {newEmail}})).userChangeEmail);
      return true;
    }),

  /** Shows no error popup: the caller shows the failure. */
  changePassword: (oldPassword: string, newPassword: string) =>
    sendWithSpinner(async () => {
      const input = {in: {oldPassword, newPassword}};
      accepted((await getGraphqlSdk().userChangePassword(input, {showDefaultAlert: false})).userChangePassword);
      return true;
    }),

  /**
   * Starts a change that the user confirms by e-mail. Check `success` in the result. Shows no error popup: the caller
   * shows the failure.
   */
  changePhoneNumber: (input: UpdateUserSettingPhoneNumberInput) =>
    sendWithSpinner(async () => {
      const response = await getGraphqlSdk().userSettingPhoneNumberUpdate({in: input}, {showDefaultAlert: false});
      return required(response.userSettingPhoneNumberUpdate);
    }),

  updateOrderNotificationSound: (input: UpdateOrderNotificationSoundInput) =>
    changeSettings(
      async () => (await getGraphqlSdk().orderNotificationSoundUpdate({in: input})).orderNotificationSoundUpdate,
    ),

  /** Unused. */
  updateUserAccount: (input: UpdateAccountRequest) =>
    changeSettings(async () => (await getGraphqlSdk().userAccountUpdate({in: input})).userAccountUpdate),

  updateUserTestingMode: (input: UpdateTestingModeRequest) =>
    changeSettings(async () => (await getGraphqlSdk().userTestingModeUpdate({in: input})).userTestingModeUpdate),

  updateUserAcceptDailyBalanceReport: (input: UpdateAcceptDailyBalanceReport) =>
    changeSettings(async () => {
      const response = await getGraphqlSdk().userAcceptDailyBalanceReportUpdate({in: input});
      return response.userAcceptDailyBalanceReportUpdate;
    }),

  updateUserSubscribeWeeklyReport: (input: UpdateSubscribeWeeklyReport) =>
    changeSettings(async () => {
      const response = await getGraphqlSdk().userSubscribeWeeklyReportUpdate({in: input});
      return response.userSubscribeWeeklyReportUpdate;
    }),

  updateUserSubscribeMonthlyReport: (input: UpdateSubscribeMonthlyReport) =>
    changeSettings(async () => {
      const response = await getGraphqlSdk().userSubscribeMonthlyReportUpdate({in: input});
      return response.userSubscribeMonthlyReportUpdate;
    }),
};
