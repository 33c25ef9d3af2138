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

const forUser =
  <Result>(call: (sdk: Sdk, userId: number) => Promise<Result>): AppThunk<Promise<Result>> =>
  async (dispatch, getState) => {
    const userId = requireUserId(getState(), 'User Id not found');
    return whileFetching(dispatch, eventUserDeletion.isFetching, () => call(getGraphqlSdk(), userId));
  };

/** The screens show a wrong code or password at its field. */
const quietly = {showDefaultAlert: false};

export const actionsUserDeletion = {
  /** Loads the policy that the user reads before he confirms, as HTML. */
  getUserDeletionPolicy: (): AppThunk<Promise<string>> => dispatch =>
    dispatch(
      forUser(async (sdk, userId) => {
        const policy = required((await sdk.getUserDeletionPolicy({userId})).my.userDeletionPolicy?.data);
        dispatch(eventUserDeletion.setUserDeletionPolicy(policy));
        return policy;
      }),
    ),

  requestDeletionOTP: ({retryCount}: {retryCount: number}) =>
    forUser(async sdk => {
      const answer = await sdk.requestDeleteUserByOTP({count: retryCount});
      required(answer.userRequestOTPForDeletionWithPhone);
      return answer;
    }),

  deleteUserByOTP: (input: UserValidateOTPForDeletionWithPhoneInput) =>
    forUser(async sdk => {
      const answer = await sdk.validateDeleteUserByOTP({in: input}, quietly);
      required(answer.userValidateOTPForDeletionWithPhone);
      return answer;
    }),

  deleteUserByPassword: (input: UserDeletionWithPasswordInput) =>
    forUser(async sdk => {
      const answer = await sdk.userDeletionWithPassword({in: input}, quietly);
      accepted(answer.userDeletionWithPassword);
      return answer;
    }),
};
