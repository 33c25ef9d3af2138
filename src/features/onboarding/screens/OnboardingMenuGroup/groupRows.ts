import {t} from '@/i18n/i18n';
import type {UpdateAllMenuGroupInput} from '@/services/graphql/types.generated';
import {menuGroupSelectors} from '@/shared/menu/menuGroupSelectors';
import {isValidName, sanitizeName} from '@/shared/menu/names';
import type {MenuGroup} from '@/shared/menu/state/menu';
import type {Field} from '@/store/formFields';

/** A menu group in the form. */
export type GroupRow = {
  primaryName: Field<string>;
  /** The group on the server. `undefined` for a new one. */
  menuGroup?: MenuGroup;
  /** Removed by the user. The next save deletes the group on the server. */
  deleted: boolean;
  /** The names in requests without a response: the server may have saved one of them. */
  unconfirmedNames?: string[];
};

export const newRow: GroupRow = {primaryName: {value: ''}, deleted: false};

/** Returns the rows for the shop's own groups. Others belong to the app or the platform, and can't be renamed. */
export const toRows = (groups: MenuGroup[]): GroupRow[] =>
  menuGroupSelectors
    .filterMenuGroupsWithoutUncatAndRecommend(groups)
    .map(menuGroup => ({primaryName: {value: menuGroup.name?.primary ?? ''}, menuGroup, deleted: false}));

export const removeRow = (rows: GroupRow[], index: number): GroupRow[] =>
  rows.flatMap((row, position) => {
    if (position !== index) return row;
    return row.menuGroup || row.unconfirmedNames ? {...row, deleted: true} : [];
  });

export const noteUnconfirmedNames = (rows: GroupRow[]): GroupRow[] =>
  rows.map(row => ({...row, unconfirmedNames: [...(row.unconfirmedNames ?? []), sanitizeName(row.primaryName.value)]}));

/**
 * Finds the groups that the server has saved although the response got lost. The next save then updates them, and
 * doesn't create them again.
 */
export const linkSavedGroups = (rows: GroupRow[], groups: MenuGroup[]): GroupRow[] =>
  rows.flatMap(({unconfirmedNames, ...row}) => {
    const candidates = row.menuGroup ? groups.filter(({id}) => id === row.menuGroup?.id) : groups;
    const savedGroup = candidates.find(({name}) => unconfirmedNames?.includes(name.primary ?? ''));
    const menuGroup = savedGroup ?? row.menuGroup;
    const hasNothingToDelete = row.deleted && !menuGroup;
    return hasNothingToDelete ? [] : {...row, menuGroup};
  });

function faultOf({primaryName, deleted}: GroupRow, isTaken: boolean): string | undefined {
  const name = sanitizeName(primaryName.value);
  if (deleted) return undefined;
  if (name === '') return t('onboarding.alert.menugroup_name');
  if (!isValidName(name)) return t('error.special_character');
  return isTaken ? t('menugroup.alertDuplicateGroup.errorMessage') : undefined;
}

/** Returns the rows with errors at invalid names, also at names that another row or a group on the server has. */
export function withFaults(rows: GroupRow[], groups: MenuGroup[] = []): GroupRow[] {
  const nameOf = (row: GroupRow) => sanitizeName(row.primaryName.value);
  const groupsWithoutRow = groups.filter(({id}) => !rows.some(({menuGroup}) => menuGroup?.id === id));

  const isTaken = (row: GroupRow, position: number) => {
    const isUsedAbove = rows.slice(0, position).some(other => !other.deleted && nameOf(other) === nameOf(row));
    const isUsedOnServer = groupsWithoutRow.some(({name}) => name?.primary === nameOf(row));
    return isUsedAbove || isUsedOnServer;
  };
  return rows.map((row, position) => ({
    ...row,
    primaryName: {value: row.primaryName.value, errorMessage: faultOf(row, isTaken(row, position))},
  }));
}

export const hasFaults = (rows: GroupRow[]) => rows.some(({primaryName}) => primaryName.errorMessage);

export const toMenuGroupsInput = (rows: GroupRow[], restaurantId: number): UpdateAllMenuGroupInput => ({
  restaurantId,
  menuGroups: rows.map(({primaryName, menuGroup, deleted}) => ({
    id: menuGroup?.id,
    deleted,
    restaurantId,
    name: {
      primary: sanitizeName(primaryName.value),
      thai: menuGroup?.name?.thai ?? '',
      english: menuGroup?.name?.english ?? '',
    },
    useSellingTime: menuGroup?.useSellingTime ?? false,
    startSellingTime: menuGroup?.startSellingTime ?? 0,
    endSellingTime: menuGroup?.endSellingTime ?? 0,
    forbidOmxAddItem: menuGroup?.forbidOmxAddItem ?? false,
    recommended: menuGroup?.recommended ?? false,
  })),
});
