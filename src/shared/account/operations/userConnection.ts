/*
 * Loads one user's messenger connection, puts it in the store and also returns it, so a caller
 * needn't read the state afterwards.
 */
import {getGraphqlSdk} from '@/services/graphql/sdk';

import {requireUserId} from '@/store/requireUserId';
import {required} from '@/store/serverAnswer';
import type {AppThunk} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';
import {eventUserConnection, type UserConnection} from '../state/userConnection';

export const actionsUserConnection = {
  /** Loads whether the user is connected with the platform's account in the messenger. */
  getUserConnection: (): AppThunk<Promise<UserConnection>> => async (dispatch, getState) => {
    const userId = requireUserId(getState());
    return whileFetching(dispatch, eventUserConnection.setUserConnectionFetching, async () => {
      // The store changes only once the request and `required` have both succeeded. If either
      // throws, the connection stored earlier stays.
      const connection = required((await getGraphqlSdk().getUserConnection({userId})).my.userConnectionDetail);
      dispatch(eventUserConnection.setUserConnection(connection));
      return connection;
    });
  },
};
