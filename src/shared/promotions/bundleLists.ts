import {baseApi} from '@/store/baseApi';

/** Cache tags of the lists of bundles, and of suggested bundles. */
export const bundleListTag = {type: 'PromotionBundle', id: 'LIST'} as const;
export const suggestionListTag = {type: 'SuggestedPromotionBundle', id: 'LIST'} as const;

/** Dispatch this after a change of a menu item's discount: lists of bundles load again. */
export const reloadBundleLists = () => baseApi.util.invalidateTags([bundleListTag]);
