import {execPromise} from '@/base/execPromise';
import {dateLib} from '@/i18n/dates';
import {TGenRestaurantVisibleReason} from '@/services/graphql/enums';
import type {Business} from '@/store/business';
import {getStore} from '@/store/current';
import {useRestaurantPart} from '@/store/useRestaurant';
import {actionsRestaurantDelivery} from './operations/restaurantDelivery';
import type {VisibilityRecord} from './state/restaurantDelivery';

// There are two signs that the platform has blocked a shop's delivery: the flag `deliveryDisallowed` of the shop, and
// the `VisibilityRecord`, which also has the reasons, but has to be loaded.

/** Returns why the platform has blocked the shop's delivery. Ignores other reasons why customers don't see it. */
export const blockingReason = (record?: VisibilityRecord) =>
  record?.reasons?.find(reason => reason?.reasonType === TGenRestaurantVisibleReason.DeliveryDisallow) ?? undefined;

export const isBlocked = (record?: VisibilityRecord) =>
  Boolean(record && !record.restaurantVisible && blockingReason(record));

/** True from the day after the due date, if delivery is blocked for unpaid commission. */
export function isGpOverdue(business?: Business, now: Date = new Date()): boolean {
  const {outstandingBalance, dueTime} = business?.gpSummary ?? {};
  if (!dueTime || !business?.businessInformation?.deliveryDisallowed) return false;
  return dateLib(now).isAfter(dueTime, 'day') && Number(outstandingBalance ?? 0) > 0;
}

export const useIsGpOverdue = () => useRestaurantPart(shop => isGpOverdue(shop));

export const mustBlockPages = (record: VisibilityRecord, business?: Business) =>
  isBlocked(record) || isGpOverdue(business);

/**
 * Returns true if a shop's pages must not open: the platform has blocked its delivery, or its fees are overdue. Loads
 * the `VisibilityRecord` if needed. If this request fails, the pages may open.
 * `businessId`: the managed shop by default.
 */
export async function shouldShowDeliveryDisallowedDetail(businessId?: number): Promise<boolean> {
  const {dispatch, getState} = getStore();
  const managed = getState().restaurant.value;
  const id = businessId ?? managed?.id;
  if (!id) return false;
  // The store has the managed shop, so its flag can save the request.
  const isKnownToBeAllowed = businessId === undefined && !managed?.businessInformation?.deliveryDisallowed;
  if (isKnownToBeAllowed) return false;
  const [record] = await execPromise(dispatch(actionsRestaurantDelivery.getRestaurantDeliveryDisallowedReason(id)));
  // The store has the debts of the managed shop only.
  return record !== undefined && mustBlockPages(record, id === managed?.id ? managed : undefined);
}
