import {t} from '@/i18n/i18n';
import type {UpdateAllMenuGroupInput} from '@/services/graphql/types.generated';
import {menuGroupSelectors} from '@/shared/menu/menuGroupSelectors';
import {isValidName, sanitizeName} from '@/shared/menu/names';
import type {MenuGroup} from '@/shared/menu/state/menu';
import type {Field} from '@/store/pageForm';

/** A group as the user edits it. */
export type GroupRow = {
  primaryName: Field<string>;
  /** As the server has it; a new one isn't there yet. */
  menuGroup?: MenuGroup;
  /** The server still has it, and is told with the others. */
  deleted: boolean;
  /** The names under which it went out, while nobody knows whether they arrived. */
  sentAs?: string[];
};

export const newRow: GroupRow = {primaryName: {value: ''}, deleted: false};

/** The rows of those groups that are the shop's own: the app and the platform keep some, which can't be renamed. */
export const toRows = (groups: MenuGroup[]): GroupRow[] =>
  menuGroupSelectors
    .filterMenuGroupsWithoutUncatAndRecommend(groups)
    .map(menuGroup => ({primaryName: {value: menuGroup.name?.primary ?? ''}, menuGroup, deleted: false}));

export const removeRow = (rows: GroupRow[], index: number): GroupRow[] =>
  rows.flatMap((row, position) => {
    if (position !== index) return row;
    return row.menuGroup || row.sentAs ? {...row, deleted: true} : [];
  });

/** The rows after a save without a clear answer. */
export const markSent = (rows: GroupRow[]): GroupRow[] =>
  rows.map(row => ({...row, sentAs: [...(row.sentAs ?? []), sanitizeName(row.primaryName.value)]}));

/** What did arrive stands there under one of its names: the next save changes that. */
export const linkArrivedGroups = (rows: GroupRow[], groups: MenuGroup[]): GroupRow[] =>
  rows.flatMap(({sentAs, ...row}) => {
    const isSentGroup = ({id, name}: MenuGroup) => {
      const hasSentName = Boolean(sentAs?.includes(name.primary ?? ''));
      const canBeThisRow = !row.menuGroup || row.menuGroup.id === id;
      return hasSentName && canBeThisRow;
    };
    const menuGroup = groups.find(isSentGroup) ?? row.menuGroup;
    return row.deleted && !menuGroup ? [] : {...row, menuGroup};
  });

function faultOf({primaryName, deleted}: GroupRow): string | undefined {
  const name = sanitizeName(primaryName.value);
  if (deleted) return undefined;
  if (name === '') return t('onboarding.alert.menugroup_name');
  return isValidName(name) ? undefined : t('error.special_character');
}

/** Marks what can't be saved, such as a name that another row has, or one of the groups. */
export function withFaults(rows: GroupRow[], groups: MenuGroup[] = []): GroupRow[] {
  const nameOf = (row: GroupRow) => sanitizeName(row.primaryName.value);
  const groupsWithoutRow = groups.filter(({id}) => !rows.some(({menuGroup}) => menuGroup?.id === id));

  const isTaken = (row: GroupRow, position: number) => {
    const isUsedAbove = rows.slice(0, position).some(other => !other.deleted && nameOf(other) === nameOf(row));
    const isUsedOnServer = groupsWithoutRow.some(({name}) => name?.primary === nameOf(row));
    return isUsedAbove || isUsedOnServer;
  };
  return rows.map((row, position) => {
    const takenFault =
      !row.deleted && isTaken(row, position) ? t('menugroup.alertDuplicateGroup.errorMessage') : undefined;
    return {...row, primaryName: {value: row.primaryName.value, errorMessage: faultOf(row) ?? takenFault}};
  });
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
