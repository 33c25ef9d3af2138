import {baseApi} from '@/store/baseApi';

/** The cached lists of bundles, and of sets that the platform suggests. */
export const bundleList = {type: 'PromotionBundle', id: 'LIST'} as const;
export const suggestionList = {type: 'SuggestedPromotionBundle', id: 'LIST'} as const;

/** To dispatch after whatever changes a menu item's discount: a bundle list on the screen loads again. */
export const bundleListChanged = () => baseApi.util.invalidateTags([bundleList]);
