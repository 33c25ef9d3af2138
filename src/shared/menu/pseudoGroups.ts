import {isThaiLocale} from '@/i18n/i18n';

import type {MenuGroup} from './state/menu';

export const UncategorizedId = 'Uncategorized';
export const PopularPicksId = 'PopularPicks';

/** True for the two groups that the app creates itself. */
export const isPseudoGroupId = (id: string) => id === UncategorizedId || id === PopularPicksId;

const createPseudoGroup = (id: string, thai: string, english: string, menuGids: string[]): MenuGroup => ({
  id,
  gid: id,
  name: {primary: thai, thai, english},
  recommended: false,
  useSellingTime: false,
  startSellingTime: 0,
  endSellingTime: 0,
  forbidOmxAddItem: false,
  // Only the server's groups have a count.
  numberOfItems: 0,
  menuGids,
});

export const createUncategoryGroup = (menuGids: string[] = []) =>
  createPseudoGroup(UncategorizedId, 'เมนูไม่มีหมวดหมู่', 'Uncategorized menu', menuGids);

export const createPopularPicksGroup = (menuGids: string[] = []) =>
  createPseudoGroup(PopularPicksId, 'เมนูดัง คนสั่งเยอะ', 'New popular picks section', menuGids);

/** Returns the name of a group for lists. Only "Uncategorized" follows the app's language. */
export const getGroupTitle = ({id, name}: MenuGroup) =>
  (id === UncategorizedId ? name[isThaiLocale() ? 'thai' : 'english'] : name.primary) ?? '';
