import {useRemoteConfigValue} from '@/config/remoteConfig';

type Names = {primary?: string | null};
type Keyword = {primary: string; thai: string; english: string};

// The platform recognizes bundles and their menu groups by `primary`, the untranslated name. The name of a bundle
// contains a keyword. The name of a group equals one, in any language. An empty keyword matches nothing.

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

/** Returns a function that is true for the name of a bundle. */
export function useIsBundleMenuItem() {
  const keywords = usePromotionBundleMenuItemKeywords();
  return (name: Names) => isBundleItemName(name, keywords);
}

/** Returns a function that is true for the name of a menu group of bundles, in any language. */
export function useIsBundleMenuGroup() {
  const keywords = usePromotionBundleMenuGroupKeywords();
  return (name?: Names | null) => isBundleGroupName(name, keywords);
}
