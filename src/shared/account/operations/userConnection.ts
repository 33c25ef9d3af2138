import {getGraphqlSdk} from '@/services/graphql/sdk';

import {requireUserId} from '@/store/requireUserId';
import {required} from '@/store/serverAnswer';
import type {AppThunk} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';
import {eventUserConnection, type UserConnection} from '../state/userConnection';

export const actionsUserConnection = {
  /** Reads whether the user has connected the official chat account. */
  getUserConnection: (): AppThunk<Promise<UserConnection>> => async (dispatch, getState) => {
    const userId = requireUserId(getState());
    return whileFetching(dispatch, eventUserConnection.setUserConnectionFetching, async () => {
      const connection = required((await getGraphqlSdk().getUserConnection({userId})).my.userConnectionDetail);
      dispatch(eventUserConnection.setUserConnection(connection));
      return connection;
    });
  },
};
