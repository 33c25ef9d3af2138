/*
 * Loads the user's chat connection into the store and also returns it, with the fetching flag
 * covering the request.
 */
import {getGraphqlSdk} from '@/services/graphql/sdk';

import {requireUserId} from '../requireUserId';
import {required} from '../serverAnswer';
import {eventUserConnection, type UserConnection} from '../state/userConnection';
import type {AppThunk} from '../types';
import {whileFetching} from '../whileFetching';

export const actionsUserConnection = {
  /** Reads whether the user has connected the official chat account. */
  getUserConnection: (): AppThunk<Promise<UserConnection>> => async (dispatch, getState) => {
    const userId = requireUserId(getState());
    return whileFetching(dispatch, eventUserConnection.setUserConnectionFetching, async () => {
      const connection = required((await getGraphqlSdk().getUserConnection({userId})).my.userConnectionDetail);
      // Dispatched before the promise resolves, so a caller that awaits the thunk already finds
      // the connection in the store.
      dispatch(eventUserConnection.setUserConnection(connection));
      return connection;
    });
  },
};
