import {execPromise} from '@/base/execPromise';
import {dateLib} from '@/i18n/dates';
import {TGenRestaurantVisibleReason} from '@/services/graphql/enums';
import type {Business} from '@/store/business';
import {getStore} from '@/store/current';
import {useRestaurantPart} from '@/store/useRestaurant';
import {actionsRestaurantDelivery} from './operations/restaurantDelivery';
import type {VisibilityRecord} from './state/restaurantDelivery';

/** Why the platform took the business off the delivery service. Other reasons don't concern the staff. */
export const blockingReason = (record?: VisibilityRecord) =>
  record?.reasons?.find(reason => reason?.reasonType === TGenRestaurantVisibleReason.DeliveryDisallow) ?? undefined;

export const isBlocked = (record?: VisibilityRecord) =>
  Boolean(record && !record.restaurantVisible && blockingReason(record));

/** The platform stops the delivery of a business that is behind with its commission: from the day after the due day. */
export function isGpOverdue(business?: Business, now: Date = new Date()): boolean {
  const {outstandingBalance, dueTime} = business?.gpSummary ?? {};
  if (!dueTime || !business?.businessInformation?.deliveryDisallowed) return false;
  return dateLib(now).isAfter(dueTime, 'day') && Number(outstandingBalance ?? 0) > 0;
}

/** For the screen's shop. */
export const useIsGpOverdue = () => useRestaurantPart(shop => isGpOverdue(shop));

/** Whether the pages of a business stay closed, by what the platform says of it. */
export const isStopped = (record: VisibilityRecord, business?: Business) => isBlocked(record) || isGpOverdue(business);

/**
 * Whether the platform took a business off the delivery service, so that its pages stay closed: by default the one
 * being managed. Never fails; without an answer the pages open.
 */
export async function shouldShowDeliveryDisallowedDetail(businessId?: number): Promise<boolean> {
  const {dispatch, getState} = getStore();
  const current = getState().restaurant.value;
  const id = businessId ?? current?.id;
  if (!id || (businessId === undefined && !current?.businessInformation?.deliveryDisallowed)) return false;
  const [record] = await execPromise(dispatch(actionsRestaurantDelivery.getRestaurantDeliveryDisallowedReason(id)));
  // What one shop owes says nothing of another one.
  return record !== undefined && isStopped(record, id === current?.id ? current : undefined);
}
