import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {sharedAnswer} from '@/base/sharedAnswer';
import {createSameUserCheck} from '@/services/api/sessionEnd';
import {askSurely} from '@/services/graphql/retryWithBackoff';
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

/** Sends something of the account's. */
const send =
  <Result>(call: () => Promise<Result>): AppThunk<Promise<Result>> =>
  dispatch =>
    whileFetching(dispatch, eventUserSettings.isFetching, call);

let questions = 0;
/** The question whose answer is shown, or the change since: an answer to an earlier one tells what was before. */
let shown = 0;

const ask = sharedAnswer((userId: number) => getGraphqlSdk().getUserSettings({userId}));

const load = (): AppThunk<Promise<UserSettings | undefined>> => async (dispatch, getState) => {
  const question = ++questions;
  const {my} = await ask(getState().apiToken.userId ?? 0);
  if (question > shown) {
    shown = question;
    const held = getState().userSettings.value;
    // If another device with this login has switched the test mode, the lists hold orders of the other mode.
    const isModeSwitched = held && my.userSettings && held.testingMode !== my.userSettings.testingMode;
    if (isModeSwitched) dispatch(featureThunks.forgetOrders());
    dispatch(eventUserSettings.setUserSettings(my.userSettings));
    dispatch(eventUserSettings.setError(false));
  }
  return my.userSettings ?? undefined;
};

/** Loads what was changed on another device, where it is known at all. Nobody waits for it: it shows no sign. */
export const renewUserSettings = (): AppThunk<Promise<unknown>> => async (dispatch, getState) =>
  getState().userSettings.value && dispatch(load());

/**
 * Sends a change and lays the answered fields over the held record. Without an answer it may have come about all the same: the
 * record is asked for until it comes.
 */
const change =
  <Answer extends Partial<UserSettings>>(call: () => Promise<Answer | null | undefined>): AppThunk<Promise<Answer>> =>
  (dispatch, getState) =>
    dispatch(
      send(async () => {
        const isStillSignedIn = createSameUserCheck();
        const [changed, failure] = await execPromise(call().then(required));
        shown = ++questions;
        if (!changed) {
          fireAndForget(askSurely(() => dispatch(load()), isStillSignedIn));
          throw failure;
        }
        const {value} = getState().userSettings;
        dispatch(eventUserSettings.setUserSettings(value && {...value, ...changed}));
        return changed;
      }),
    );

export const actionsUserSettings = {
  getUserSettings: (): AppThunk<Promise<UserSettings | undefined>> => dispatch =>
    dispatch(
      send(async () => {
        dispatch(eventUserSettings.setError(false));
        try {
          return await dispatch(load());
        } catch (error) {
          dispatch(eventUserSettings.setError(true));
          throw error;
        }
      }),
    ),

  /** Also sends a new verification mail, when called with the address that the account has. */
  changeEmail: (newEmail: string) =>
    send(async () => {
      accepted((await getGraphqlSdk().userChangeEmail({in: {newEmail}})).userChangeEmail);
      return true;
    }),

  /** The caller tells a failure. */
  changePassword: (oldPassword: string, newPassword: string) =>
    send(async () => {
      const sent = {in: {oldPassword, newPassword}};
      accepted((await getGraphqlSdk().userChangePassword(sent, {showDefaultAlert: false})).userChangePassword);
      return true;
    }),

  /** Starts a change that the user confirms by e-mail. Go on only when `success` is true: else the caller says why. */
  changePhoneNumber: (input: UpdateUserSettingPhoneNumberInput) =>
    send(async () => {
      const answer = await getGraphqlSdk().userSettingPhoneNumberUpdate({in: input}, {showDefaultAlert: false});
      return required(answer.userSettingPhoneNumberUpdate);
    }),

  updateOrderNotificationSound: (input: UpdateOrderNotificationSoundInput) =>
    change(async () => (await getGraphqlSdk().orderNotificationSoundUpdate({in: input})).orderNotificationSoundUpdate),

  /** Unused. */
  updateUserAccount: (input: UpdateAccountRequest) =>
    change(async () => (await getGraphqlSdk().userAccountUpdate({in: input})).userAccountUpdate),

  updateUserTestingMode: (input: UpdateTestingModeRequest) =>
    change(async () => (await getGraphqlSdk().userTestingModeUpdate({in: input})).userTestingModeUpdate),

  updateUserAcceptDailyBalanceReport: (input: UpdateAcceptDailyBalanceReport) =>
    change(async () => {
      const answer = await getGraphqlSdk().userAcceptDailyBalanceReportUpdate({in: input});
      return answer.userAcceptDailyBalanceReportUpdate;
    }),

  updateUserSubscribeWeeklyReport: (input: UpdateSubscribeWeeklyReport) =>
    change(async () => {
      const answer = await getGraphqlSdk().userSubscribeWeeklyReportUpdate({in: input});
      return answer.userSubscribeWeeklyReportUpdate;
    }),

  updateUserSubscribeMonthlyReport: (input: UpdateSubscribeMonthlyReport) =>
    change(async () => {
      const answer = await getGraphqlSdk().userSubscribeMonthlyReportUpdate({in: input});
      return answer.userSubscribeMonthlyReportUpdate;
    }),
};
