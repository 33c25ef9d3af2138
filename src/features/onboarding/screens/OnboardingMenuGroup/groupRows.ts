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
};

export const newRow: GroupRow = {primaryName: {value: ''}, deleted: false};

/** The rows of those groups that are the shop's own: the app and the platform keep some, which can't be renamed. */
export const toRows = (groups: MenuGroup[]): GroupRow[] =>
  menuGroupSelectors
    .filterMenuGroupsWithoutUncatAndRecommend(groups)
    .map(menuGroup => ({primaryName: {value: menuGroup.name?.primary ?? ''}, menuGroup, deleted: false}));

export const removeRow = (rows: GroupRow[], index: number): GroupRow[] =>
  rows.flatMap((row, place) => {
    if (place !== index) return row;
    return row.menuGroup ? {...row, deleted: true} : [];
  });

function faultOf({primaryName, deleted}: GroupRow): string | undefined {
  const name = sanitizeName(primaryName.value);
  if (deleted) return undefined;
  if (name === '') return t('onboarding.alert.menugroup_name');
  return isValidName(name) ? undefined : t('error.special_character');
}

export const withFaults = (rows: GroupRow[]): GroupRow[] =>
  rows.map(row => ({...row, primaryName: {value: row.primaryName.value, errorMessage: faultOf(row)}}));

export const toInput = (rows: GroupRow[], restaurantId: number): UpdateAllMenuGroupInput => ({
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
