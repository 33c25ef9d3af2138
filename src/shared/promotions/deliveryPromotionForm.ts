import {TGenRoamlyPromotionStatus} from '@/services/graphql/enums';
import type {SelfPromotionInput} from '@/services/graphql/types.generated';

import type {RoamlyPromotion} from './state/promotion';

/** The restaurant's own promotion on the delivery service, as its form holds it. 0 stands for no limit. */
export type DeliveryPromotionForm = {
  title: string;
  description: string;
  photo: {largeUrl?: string | null; smallUrl?: string | null};
  quota: number;
  limitPerUser: number;
  discountedPrice: number;
  originalPrice: number;
  /** Seconds since 1970, like those of the records. */
  startDate: number;
  endDate: number;
  published: boolean;
  /** Empty for a new promotion. */
  status: TGenRoamlyPromotionStatus | '';
};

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

/** What the promotion becomes when it is switched. One that is sold out or still to come stays so when it stays on. */
export function mapCreateUpdateStatusqxPromotionToNPS(
  published: boolean,
  current?: TGenRoamlyPromotionStatus | '',
): TGenRoamlyPromotionStatus {
  if (!published) return Unavailable;
  return current && current !== Unavailable ? current : Available;
}

/** The record after the form was saved; its status aside. */
export function withForm(record: RoamlyPromotion, form: DeliveryPromotionForm): RoamlyPromotion {
  const {originalPrice: fullPrice, discountedPrice: unitPrice} = form;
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
