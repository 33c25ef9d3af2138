import {dealState} from '@/base/constants/promotions';
import {execPromise} from '@/base/execPromise';
import {withinTime} from '@/base/withinTime';
import {isRefused} from '@/services/graphql/errors';
import {requestWithRetry} from '@/services/graphql/retryWithBackoff';
import {getGraphqlSdk} from '@/services/graphql/sdk';

import type {DealCoupon} from '../state/deal';
import {loadCouponPage, toHistoryInput} from './couponPages';

const REDEEMED = dealState.REDEMPTION;

/**
 * How far the device's clock may differ from the server's clock. The search for a redemption begins this much earlier,
 * and ends this much later.
 */
const MAX_CLOCK_ERROR_MS = 10 * 60_000;

/**
 * Returns the coupon if it was redeemed since staff pressed the button. An earlier redemption doesn't count, since the
 * customer has had that meal.
 */
async function findRedeemed(userId: number, businessId: number, couponId: string, pressedAt: Date) {
  let isSearching = true;
  const earliest = pressedAt.getTime() - MAX_CLOCK_ERROR_MS;
  const filter = {state: REDEEMED, restaurantIds: [businessId], startDate: new Date(earliest)};
  const loadRedeemed = () => {
    const endDate = new Date(Date.now() + MAX_CLOCK_ERROR_MS);
    return loadCouponPage(userId, toHistoryInput({...filter, endDate}));
  };
  const search = requestWithRetry(loadRedeemed, () => isSearching);
  const [page] = await execPromise(withinTime(search, 10_000, 'The search took too long'));
  isSearching = false;
  return page?.data.find(deal => deal.couponId === couponId && (deal.redemptionTime ?? Infinity) > earliest);
}

/** Redeems a coupon, and returns it with the code that the shop notes down. */
export async function redeemCoupon(userId: number, businessId: number, couponId: string): Promise<DealCoupon> {
  const pressedAt = new Date();
  const redeemDealInput = {businessId, couponId};
  const [response, failure] = await execPromise(
    getGraphqlSdk().redeemDeal({redeemDealInput}, {showDefaultAlert: false}),
  );
  let coupon = response?.dealRedeem;
  // Without a response, the server may have redeemed the coupon all the same.
  const mayBeRedeemed = !coupon && !isRefused(failure);
  if (mayBeRedeemed) coupon = await findRedeemed(userId, businessId, couponId, pressedAt);
  if (coupon?.orderState === REDEEMED) return coupon;
  throw failure ?? new Error(`Coupon ${couponId} was not redeemed`);
}
