import {useAppSelector} from '@/store/hooks';

/** Bits of the business's `features`. */
export const BusinessFeature = {ALLOW_SERVICE_CHARGE: 2, ALLOW_TAX: 32} as const;

/** Whether the business being managed has the feature. */
export const useBusinessFeature = (bit: number) =>
  useAppSelector(state => Boolean((state.restaurant.value?.businessSetting?.features ?? 0) & bit));
