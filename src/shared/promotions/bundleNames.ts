import {useRemoteConfigValue} from '@/config/remoteConfig';

type Names = {primary?: string | null};
type Keyword = {primary: string; thai: string; english: string};

// The platform marks sets of menu items by their names, and by those of their groups. An empty keyword marks nothing.

export const isBundleItemName = ({primary}: Names, keywords: Keyword[]) =>
  keywords.some(keyword => keyword.primary !== '' && primary?.includes(keyword.primary));

export const isBundleGroupName = (name: Names | null | undefined, keywords: Keyword[]) =>
  Boolean(name?.primary) &&
  keywords.some(({thai, english, primary}) => [thai, english, primary].some(text => text === name?.primary));

export const usePromotionBundleConfig = () => useRemoteConfigValue('bundlePromotion');
export const usePromotionBundleMenuGroupKeywords = () => usePromotionBundleConfig().keywordMenuGroup;
export const usePromotionBundleMenuItemKeywords = () => usePromotionBundleConfig().keywordMenuItem;

/** Unused. */
export function usePromotionBundlePrimaryMenuGroup(): Keyword | undefined {
  const {keywordMenuGroup, primaryKeywordMenuGroupIndex} = usePromotionBundleConfig();
  return keywordMenuGroup[primaryKeywordMenuGroupIndex];
}

export function usePromotionBundlePrimaryMenuItem(): Keyword | undefined {
  const {keywordMenuItem, primaryKeywordMenuItemIndex} = usePromotionBundleConfig();
  return keywordMenuItem[primaryKeywordMenuItemIndex];
}

/** Tests whether a menu item is a bundle. */
export function useIsBundleMenuItem() {
  const keywords = usePromotionBundleMenuItemKeywords();
  return (name: Names) => isBundleItemName(name, keywords);
}

/** Tests whether a group holds bundles, in whatever language it is named. */
export function useIsBundleMenuGroup() {
  const keywords = usePromotionBundleMenuGroupKeywords();
  return (name?: Names | null) => isBundleGroupName(name, keywords);
}
