import {usePromotionBundlePrimaryMenuItem} from '@/shared/promotions/bundleNames';

/**
 * Returns a function that adds the keyword to the name of a bundle. The platform recognizes bundles by this keyword.
 */
export function useAddBundleKeyword() {
  const keyword = usePromotionBundlePrimaryMenuItem()?.primary ?? '';
  return (title: string) => `${keyword} ${title}`;
}

/** The name of a bundle, without the keyword that `useAddBundleKeyword` adds. */
export const joinNames = (items: {name: {primary?: string}}[]) => items.map(({name}) => name.primary ?? '').join(' + ');
