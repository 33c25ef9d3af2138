import {usePromotionBundlePrimaryMenuItem} from '@/shared/promotions/bundleNames';

/** Names a set as the menu will have it: the platform knows sets by the keyword in front. */
export function useFormatBundleName() {
  const keyword = usePromotionBundlePrimaryMenuItem()?.primary ?? '';
  return (title: string) => `${keyword} ${title}`;
}

/** What a set of picked items is called, without the keyword. */
export const joinNames = (items: {name: {primary?: string}}[]) => items.map(({name}) => name.primary ?? '').join(' + ');
