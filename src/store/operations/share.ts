/*
 * Loads a shop's promotion data and picture frames by GraphQL into the share slice. Both thunks
 * get the user's id first, then query and store the result within `whileFetching`. They use the
 * same fetching flag, so it doesn't tell which of the two is loading.
 */
import {getGraphqlSdk} from '@/services/graphql/sdk';

import {forManaged} from '../forManaged';
import {requireUserId} from '../requireUserId';
import {eventShare} from '../state/share';
import type {AppThunk} from '../types';
import {whileFetching} from '../whileFetching';

export const actionsShare = {
  /** Loads the restaurant's links and the text to share. */
  update:
    (businessId: number): AppThunk<Promise<void>> =>
    async (dispatch, getState) => {
      // Read before the fetching starts, so an error here leaves the flag untouched.
      const userId = requireUserId(getState());
      await whileFetching(dispatch, eventShare.setShareFetching, async () => {
        const {my} = await forManaged(() => getGraphqlSdk().getPromote({userId, businessId}));
        dispatch(eventShare.setShare(my.promote));
      });
    },

  /** Loads the frames for pictures to share. */
  getShareTemplates:
    (businessId: number): AppThunk<Promise<void>> =>
    async (dispatch, getState) => {
      const userId = requireUserId(getState());
      await whileFetching(dispatch, eventShare.setShareFetching, async () => {
        const {my} = await forManaged(() => getGraphqlSdk().getFrames({userId, businessId}));
        dispatch(eventShare.setShareTemplates(my.frames));
      });
    },
};
