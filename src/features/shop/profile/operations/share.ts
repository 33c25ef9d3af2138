/*
 * Loads what the shop needs for sharing: its promotion data and its picture frames. Both thunks
 * take the user id from the state, run one request inside `whileFetching` and store the result.
 * They share one fetching flag, so it does not tell which of the two is loading.
 */
import {getGraphqlSdk} from '@/services/graphql/sdk';

import {failIfShopChanges} from '@/store/failIfShopChanges';
import {requireUserId} from '@/store/requireUserId';
import type {AppThunk} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';
import {eventShare} from '../state/share';

export const actionsShare = {
  /** Loads the restaurant's links and the text to share. */
  update:
    (businessId: number): AppThunk<Promise<void>> =>
    async (dispatch, getState) => {
      const userId = requireUserId(getState());
      await whileFetching(dispatch, eventShare.setShareFetching, async () => {
        const {my} = await failIfShopChanges(() => getGraphqlSdk().getPromote({userId, businessId}));
        // A rejected request never gets here, so the state keeps the share data it had.
        dispatch(eventShare.setShare(my.promote));
      });
    },

  /** Loads the templates: frames for pictures to share. */
  getShareTemplates:
    (businessId: number): AppThunk<Promise<void>> =>
    async (dispatch, getState) => {
      const userId = requireUserId(getState());
      await whileFetching(dispatch, eventShare.setShareFetching, async () => {
        const {my} = await failIfShopChanges(() => getGraphqlSdk().getFrames({userId, businessId}));
        dispatch(eventShare.setShareTemplates(my.frames));
      });
    },
};
