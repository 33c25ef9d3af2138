import {getRefactorShowErrorPopupLogicEnabled} from '@/config/flags';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import {requireUserId} from '@/store/requireUserId';
import type {AppThunk} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';
import {eventTodaySales} from '../state/todaySales';

type Range = {startTime: number; endTime: number};

export const actionsTodaySales = {
  /** Loads what a business has sold. The answer of a business that isn't managed any more is dropped. */
  update:
    (range: Range, publicId: string, orderTypes: string[] = []): AppThunk<Promise<void>> =>
    async (dispatch, getState) => {
      const userId = requireUserId(getState(), 'cannot get user id');
      dispatch(eventTodaySales.wantTodaySales(publicId));
      await whileFetching(dispatch, eventTodaySales.setTodaySalesFetching, async () => {
        const {my} = await getGraphqlSdk().getSalesByPaymentMethod(
          {userId, ...range, filter: {orderTypes, businessIds: [publicId], step: 'day'}},
          {showDefaultAlert: !getRefactorShowErrorPopupLogicEnabled()},
        );
        const sales = my?.getSalesByPaymentMethod?.data;
        const isManaged = getState().restaurant.value?.businessInformation.publicId === publicId;
        if (sales && isManaged) dispatch(eventTodaySales.setTodaySalesValue(sales));
      });
    },
};
