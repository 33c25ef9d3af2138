/*
 * Builds the inputs of the deal queries from shops, days and a coupon state, and fetches one page
 * of the coupon history, be it for the list or for the search after an unanswered redemption.
 */
import {formatDate} from '@/i18n/dates';
import {Locale} from '@/i18n/locale';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {DealInput, PageInput} from '@/services/graphql/types.generated';
import {required} from '@/store/serverAnswer';

import type {DealCoupon, NextPageRequest} from '../state/deal';

export type Day = Date | string;
export type CouponFilter = Omit<NextPageRequest, 'nextPagination'>;

export const toPeriodInput = (businessIds: number[], startDate?: Day, endDate?: Day) => ({
  businessIds,
  startDate: formatDate(startDate, 'YYYY-MM-DD', Locale.EN),
  endDate: formatDate(endDate, 'YYYY-MM-DD', Locale.EN),
});

/**
 * Without `page` the key is left out, which asks for the first page.
 */
export const toHistoryInput = ({state, restaurantIds, startDate, endDate}: CouponFilter, page?: PageInput) => ({
  ...toPeriodInput(restaurantIds, startDate, endDate),
  states: [state],
  ...(page && {page}),
});

export type CouponPage = {data: DealCoupon[]; nextPage?: string | null};

/**
 * A page without `nextPage` is the last: `storePage` then drops the request for more.
 */
export async function loadCouponPage(userId: number, dealInput: DealInput): Promise<CouponPage> {
  const {deals, nextPage} = required((await getGraphqlSdk().getDealHistory({userId, dealInput})).my.dealHistory);
  return {data: required(deals), nextPage};
}
