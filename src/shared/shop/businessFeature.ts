import type {RootState} from '@/store/types';

/** Bits of a business's `features`. */
export const BusinessFeature = {ALLOW_SERVICE_CHARGE: 2, ALLOW_TAX: 32, DISABLE_DELIVERY_ORDERING: 64} as const;

/** True if the managed shop has the feature. `bit`: a value of `BusinessFeature`. */
export const hasBusinessFeature = ({restaurant}: RootState, bit: number): boolean =>
  Boolean((restaurant.value?.businessSetting?.features ?? 0) & bit);
