import {isThaiLocale} from '@/i18n/i18n';

import type {MenuGroup} from './state/menu';

export const UncategorizedId = 'Uncategorized';
export const PopularPicksId = 'PopularPicks';

/** True for the two groups that the app creates itself. */
export const isPseudoGroupId = (id: string) => id === UncategorizedId || id === PopularPicksId;

type Name = {thai: string; english: string};

const createPseudoGroup = (id: string, {thai, english}: Name, menuGids: string[]): MenuGroup => ({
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
  createPseudoGroup(UncategorizedId, {thai: 'เมนูไม่มีหมวดหมู่', english: 'Uncategorized menu'}, menuGids);

export const createPopularPicksGroup = (menuGids: string[] = []) =>
  createPseudoGroup(PopularPicksId, {thai: 'เมนูดัง คนสั่งเยอะ', english: 'New popular picks section'}, menuGids);

/** Returns the name of a group for lists. Only "Uncategorized" follows the app's language. */
export function getGroupTitle({id, name}: MenuGroup): string {
  if (id !== UncategorizedId) return name.primary ?? '';
  return (isThaiLocale() ? name.thai : name.english) ?? '';
}
