/*
 * Sends the requests of the account deletion: for the policy, for a one-time code, and for the
 * deletion itself with that code or the password. They go through `requestForUser`, which needs a
 * signed-in user and marks the slice as fetching while a request runs. The settings aren't updated
 * here, so a caller that shows the time of the request has to load them again.
 */
import {getGraphqlSdk, type Sdk} from '@/services/graphql/sdk';
import type {
  UserDeletionWithPasswordInput,
  UserValidateOTPForDeletionWithPhoneInput,
} from '@/services/graphql/types.generated';

import {requireUserId} from '@/store/requireUserId';
import {accepted, required} from '@/store/serverAnswer';
import type {AppThunk} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';
import {eventUserDeletion} from '../state/userDeletion';

/**
 * Turns a request into an operation. The user id is read when the operation is dispatched, not
 * when it is created, and without one the promise rejects before anything is sent.
 */
const requestForUser =
  <Result>(request: (sdk: Sdk, userId: number) => Promise<Result>): AppThunk<Promise<Result>> =>
  async (dispatch, getState) => {
    const userId = requireUserId(getState(), 'User Id not found');
    return whileFetching(dispatch, eventUserDeletion.isFetching, () => request(getGraphqlSdk(), userId));
  };

/** The screens show a wrong code or password below the field. */
const withoutErrorPopup = {showDefaultAlert: false};

// `required` fails without a result, and `accepted` also if the server refuses the change.
export const actionsUserDeletion = {
  getUserDeletionPolicy: (): AppThunk<Promise<string>> => dispatch =>
    dispatch(
      requestForUser(async (sdk, userId) => {
        const policy = required((await sdk.getUserDeletionPolicy({userId})).my.userDeletionPolicy?.data);
        // Reached only with a policy, so an answer without one leaves the stored policy as it was.
        dispatch(eventUserDeletion.setUserDeletionPolicy(policy));
        return policy;
      }),
    ),

  requestDeletionOTP: ({retryCount}: {retryCount: number}) =>
    requestForUser(async sdk => {
      const response = await sdk.requestDeleteUserByOTP({count: retryCount});
      required(response.userRequestOTPForDeletionWithPhone);
      return response;
    }),

  deleteUserByOTP: (input: UserValidateOTPForDeletionWithPhoneInput) =>
    requestForUser(async sdk => {
      const response = await sdk.validateDeleteUserByOTP({in: input}, withoutErrorPopup);
      required(response.userValidateOTPForDeletionWithPhone);
      return response;
    }),

  deleteUserByPassword: (input: UserDeletionWithPasswordInput) =>
    requestForUser(async sdk => {
      const response = await sdk.userDeletionWithPassword({in: input}, withoutErrorPopup);
      accepted(response.userDeletionWithPassword);
      return response;
    }),
};
