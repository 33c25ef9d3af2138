import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {
  UpdateAcceptDailyBalanceReport,
  UpdateAccountRequest,
  UpdateOrderNotificationSoundInput,
  UpdateSubscribeMonthlyReport,
  UpdateSubscribeWeeklyReport,
  UpdateTestingModeRequest,
  UpdateUserSettingPhoneNumberInput,
  UpdateUserSettingsFieldsFragment,
} from '@/services/graphql/types.generated';

import {accepted, required} from '../serverAnswer';
import {eventUserSettings, type UserSettings} from '../state/userSettings';
import type {AppThunk} from '../types';
import {whileFetching} from '../whileFetching';

type Changed = UpdateUserSettingsFieldsFragment;

/** Sends something of the account's. */
const send =
  <Result>(call: () => Promise<Result>): AppThunk<Promise<Result>> =>
  dispatch =>
    whileFetching(dispatch, eventUserSettings.isFetching, call);

/** Sends a change and lays the answered fields over the held record. */
const change =
  (call: () => Promise<Changed | null | undefined>): AppThunk<Promise<Changed>> =>
  (dispatch, getState) =>
    dispatch(
      send(async () => {
        const changed = required(await call());
        dispatch(eventUserSettings.setUserSettings({...getState().userSettings.value, ...changed}));
        return changed;
      }),
    );

export const actionsUserSettings = {
  getUserSettings: (): AppThunk<Promise<UserSettings | undefined>> => (dispatch, getState) =>
    dispatch(
      send(async () => {
        dispatch(eventUserSettings.setError(false));
        try {
          const {my} = await getGraphqlSdk().getUserSettings({userId: getState().apiToken.userId ?? 0});
          dispatch(eventUserSettings.setUserSettings(my.userSettings));
          return my.userSettings ?? undefined;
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

  updateOrderNotificationSound:
    (input: UpdateOrderNotificationSoundInput): AppThunk<Promise<Pick<UserSettings, 'orderNotificationSound'>>> =>
    (dispatch, getState) =>
      dispatch(
        send(async () => {
          const answer = await getGraphqlSdk().orderNotificationSoundUpdate({in: input});
          const changed = required(answer.orderNotificationSoundUpdate);
          const {value} = getState().userSettings;
          const {orderNotificationSound} = changed;
          if (value) dispatch(eventUserSettings.setUserSettings({...value, orderNotificationSound}));
          return changed;
        }),
      ),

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
