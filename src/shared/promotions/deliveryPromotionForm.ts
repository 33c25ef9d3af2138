import {TGenRoamlyPromotionStatus} from '@/services/graphql/enums';
import type {SelfPromotionInput} from '@/services/graphql/types.generated';

import type {RoamlyPromotion} from './state/promotion';

// Delivery promotions are a shop's own promotions on the delivery service. The server also calls them "self", "roamly"
// or "qx" promotions.

/** In `quota` and `limitPerUser`, 0 means no limit. */
export type DeliveryPromotionForm = {
  title: string;
  description: string;
  photo: {largeUrl?: string | null; smallUrl?: string | null};
  quota: number;
  limitPerUser: number;
  discountedPrice: number;
  originalPrice: number;
  /** Unix time in seconds, as in `RoamlyPromotion`. */
  startDate: number;
  endDate: number;
  published: boolean;
  /** The status when the form was opened. Empty for a new promotion. */
  status: TGenRoamlyPromotionStatus | '';
};

/** Returns the form's fields as the server wants them, with dates in milliseconds. */
export const mapCreateUpdateqxPromotionToNPS = ({
  title,
  description,
  photo,
  quota,
  limitPerUser,
  discountedPrice,
  originalPrice,
  startDate,
  endDate,
}: DeliveryPromotionForm) =>
  ({
    description,
    discountedPrice,
    fullPrice: originalPrice,
    limitPerPromotion: quota,
    limitPerUser,
    photoUrl: {largeUrl: photo.largeUrl, smallUrl: photo.smallUrl},
    startDate: startDate * 1000,
    endDate: endDate * 1000,
    title,
  }) satisfies Omit<SelfPromotionInput, 'businessId'>;

const {Available, Unavailable} = TGenRoamlyPromotionStatus;

/** Returns the status to save. A promotion that stays on keeps its status, such as "sold out". */
export function mapCreateUpdateStatusqxPromotionToNPS(
  published: boolean,
  current?: TGenRoamlyPromotionStatus | '',
): TGenRoamlyPromotionStatus {
  if (!published) return Unavailable;
  return current && current !== Unavailable ? current : Available;
}

/** Returns the record with the saved values of the form. The status stays as it was. */
export function withSavedForm(record: RoamlyPromotion, form: DeliveryPromotionForm): RoamlyPromotion {
  const {originalPrice: fullPrice, discountedPrice: unitPrice} = form;
  // `discountPrice` is the size of the discount.
  const prices = {fullPrice, unitPrice, discountPrice: fullPrice - unitPrice};
  return {
    ...record,
    ...prices,
    title: form.title,
    detail: form.description,
    photo: form.photo,
    quota: form.quota,
    limitPerUser: form.limitPerUser,
    startDate: form.startDate,
    endDate: form.endDate,
    delivery: record.delivery && {...record.delivery, ...prices},
    selfPickup: record.selfPickup && {...record.selfPickup, ...prices},
    offline: record.offline && {...record.offline, ...prices},
  };
}
