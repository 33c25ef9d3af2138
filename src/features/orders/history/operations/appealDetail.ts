import {getGraphqlSdk} from '@/services/graphql/sdk';
import {requireUserId} from '@/store/requireUserId';
import type {AppThunk} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';
import {eventAppealDetail} from '../state/appealDetail';

let newestOrderId = '';

/** The complaint that is open. */
export const actionsAppealDetail = {
  /** `orderId`: the public one, by which complaints are known. */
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

  /** An answer that is still on its way is for nobody then. */
  resetComplainDetail: (): AppThunk => dispatch => {
    newestOrderId = '';
    dispatch(eventAppealDetail.resetComplainDetail());
  },
};
