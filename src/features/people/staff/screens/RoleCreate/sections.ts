/*
 * Turns groups of permissions into sections for a list, and computes which codes are ticked after
 * a press. The toggles build new arrays and leave their arguments alone.
 */
import {isThaiLocale} from '@/i18n/i18n';
import type {PermissionGroupsQuery} from '@/services/graphql/types.generated';

type PermissionGroup = NonNullable<PermissionGroupsQuery['permissions']>[number];
export type PermissionItem = PermissionGroup['permissions'][number];
/**
 * The id is the index of the group, so it is bound to the order of the groups. Unlike data,
 * permissions stays complete in a collapsed section.
 */
export type RoleSection = {id: number; title: string; permissions: PermissionItem[]; data: PermissionItem[]};

export const getItemDesc = ({descTH, descEN}: PermissionItem) => (isThaiLocale() ? descTH : descEN);

/** Only expanded groups have rows. */
export const mapPermissionGroupToSectionData = (groups: PermissionGroup[] | null | undefined, openGroups: number[]) =>
  (groups ?? []).map(
    ({titleTH, titleEN, permissions}, id): RoleSection => ({
      id,
      title: isThaiLocale() ? titleTH : titleEN,
      permissions,
      data: openGroups.includes(id) ? permissions : [],
    }),
  );

export const toggle = <Item>(list: Item[], item: Item): Item[] =>
  list.includes(item) ? list.filter(each => each !== item) : [...list, item];

export const hasAll = (permissions: string[], group: PermissionItem[]) =>
  group.every(({code}) => permissions.includes(code));

/** Ticks all permissions of a group, or unticks them if all are ticked. */
export function toggleAll(permissions: string[], group: PermissionItem[]): string[] {
  const codes = group.map(({code}) => code);
  const others = permissions.filter(code => !codes.includes(code));
  // An empty group counts as complete. The Set drops codes that are ticked already: B, X with the
  // group A, B gives B, X, A.
  return hasAll(permissions, group) ? others : [...new Set([...permissions, ...codes])];
}
