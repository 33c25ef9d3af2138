import {getGraphqlSdk} from '@/services/graphql/sdk';
import {requireUserId} from '@/store/requireUserId';
import type {AppThunk} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';
import {eventTodaySales} from '../state/todaySales';

type Range = {startTime: number; endTime: number};

export const actionsTodaySales = {
  /** Loads what a business has sold. The answer for a business that isn't managed any more, or for a day before, is dropped. */
  update:
    (range: Range, publicId: string, orderTypes: string[] = []): AppThunk<Promise<void>> =>
    async (dispatch, getState) => {
      const userId = requireUserId(getState(), 'cannot get user id');
      dispatch(eventTodaySales.wantTodaySales({publicId, startTime: range.startTime}));
      await whileFetching(dispatch, eventTodaySales.setTodaySalesFetching, async () => {
        const {my} = await getGraphqlSdk().getSalesByPaymentMethod({
          userId,
          ...range,
          filter: {orderTypes, businessIds: [publicId], step: 'day'},
        });
        const sales = my?.getSalesByPaymentMethod?.data;
        const {restaurant, todaySales} = getState();
        const isManaged = restaurant.value?.businessInformation.publicId === publicId;
        if (sales && isManaged && todaySales.startTime === range.startTime)
          dispatch(eventTodaySales.setTodaySalesValue(sales));
      });
    },
};
