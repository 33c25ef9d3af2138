/*
 * Fetches one shop's sales by payment method and puts them in the store. The shop and the start of
 * the day are recorded first, and the response is checked against the store when it arrives, so
 * overlapping calls can't leave an older day's sales behind.
 */
import {getGraphqlSdk} from '@/services/graphql/sdk';
import {requireUserId} from '@/store/requireUserId';
import type {AppThunk} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';
import {eventTodaySales} from '../state/todaySales';

type Range = {startTime: number; endTime: number};

export const actionsTodaySales = {
  /**
   * Loads the sales of the managed shop. Drops the response if another shop is open by then, or a new day has begun.
   */
  update:
    (range: Range, publicId: string, orderTypes: string[] = []): AppThunk<Promise<void>> =>
    async (dispatch, getState) => {
      const userId = requireUserId(getState(), 'cannot get user id');
      // Must come before the request, as the check below compares against this start time. If a
      // call for startTime 100 is still waiting when one for 200 begins, the store holds 200, and
      // the response for 100 is dropped.
      dispatch(eventTodaySales.setShopAndDay({publicId, startTime: range.startTime}));
      await whileFetching(dispatch, eventTodaySales.setTodaySalesFetching, async () => {
        const {my} = await getGraphqlSdk().getSalesByPaymentMethod({
          userId,
          ...range,
          filter: {orderTypes, businessIds: [publicId], step: 'day'},
        });
        const sales = my?.getSalesByPaymentMethod?.data;
        // The state is read again here, after the wait, because one read before the request would
        // still show the old shop and day.
        const {restaurant, todaySales} = getState();
        const isManaged = restaurant.value?.businessInformation.publicId === publicId;
        // An answer without data writes nothing.
        if (sales && isManaged && todaySales.startTime === range.startTime)
          dispatch(eventTodaySales.setTodaySalesValue(sales));
      });
    },
};
