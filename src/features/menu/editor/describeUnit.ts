import {isThaiLocale} from '@/i18n/i18n';
import type {MenuItemUnitFieldsFragment} from '@/services/graphql/types.generated';

export const unitName = ({name}: Pick<MenuItemUnitFieldsFragment, 'name'>) =>
  (isThaiLocale() ? name.thai : name.english) ?? '';

/** Returns the size of a grocery item as customers read it, such as "6 x 1.5 litres". */
export function describeUnit({unitCount, unitSize, name}: MenuItemUnitFieldsFragment): string {
  const each = `${unitSize} ${unitName({name})}`;
  return Number(unitCount) === 1 ? each : `${unitCount} x ${each}`;
}
