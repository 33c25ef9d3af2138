import {isThaiLocale} from '@/i18n/i18n';

import type {MenuGroup} from './state/menu';

export const UncategorizedId = 'Uncategorized';
export const PopularPicksId = 'PopularPicks';

/** Groups that the app makes itself; the server knows nothing of them. */
export const isPseudoGroupId = (id: string) => id === UncategorizedId || id === PopularPicksId;

const createGroup = (id: string, thai: string, english: string, menuGids: string[]): MenuGroup => ({
  id,
  gid: id,
  name: {primary: thai, thai, english},
  recommended: false,
  useSellingTime: false,
  startSellingTime: 0,
  endSellingTime: 0,
  forbidOmxAddItem: false,
  numberOfItems: 0,
  menuGids,
});

/** The items without a group. */
export const createUncategoryGroup = (menuGids: string[] = []) =>
  createGroup(UncategorizedId, 'เมนูไม่มีหมวดหมู่', 'Uncategorized menu', menuGids);

export const createPopularPicksGroup = (menuGids: string[] = []) =>
  createGroup(PopularPicksId, 'เมนูดัง คนสั่งเยอะ', 'New popular picks section', menuGids);

/** The name of a group as the lists show it: shops name their own in one language. */
export const getGroupTitle = ({id, name}: MenuGroup) =>
  (id === UncategorizedId ? name[isThaiLocale() ? 'thai' : 'english'] : name.primary) ?? '';
