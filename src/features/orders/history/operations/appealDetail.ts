import {getGraphqlSdk} from '@/services/graphql/sdk';
import {requireUserId} from '@/store/requireUserId';
import type {AppThunk} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';
import {eventAppealDetail} from '../state/appealDetail';

/** Public id of the order whose complaint was requested last. Responses for other orders are stale, and are dropped. */
let newestOrderId = '';

/** Loads the complaint whose page is open. */
export const actionsAppealDetail = {
  /** `orderId`: the order's public id. */
  getComplainDetail:
    (orderId: string): AppThunk<Promise<void>> =>
    async (dispatch, getState) => {
      const userId = requireUserId(getState(), 'User id not found');
      newestOrderId = orderId;
      const {my} = await whileFetching(dispatch, eventAppealDetail.setIsFetching, () =>
        getGraphqlSdk().getComplainDetail({userId, orderId}),
      );
      if (my?.complainDetail && newestOrderId === orderId)
        dispatch(eventAppealDetail.setComplainDetail(my.complainDetail));
    },

  /** Also drops the response of a request in flight. */
  resetComplainDetail: (): AppThunk => dispatch => {
    newestOrderId = '';
    dispatch(eventAppealDetail.resetComplainDetail());
  },
};
