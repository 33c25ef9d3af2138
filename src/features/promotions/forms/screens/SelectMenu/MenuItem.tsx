import type {ReactNode} from 'react';

import {MenuItem as MenuRow} from '@/shared/menu/MenuItem';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {type MenuFilters, type PickedItem, useIsItemLeftOut} from './filters';

/** Gives back what to show of an item, and hand over, or nothing to hide it. */
export type CheckDisplayMenu = (item: PickedItem) => PickedItem | null | undefined;

export type ListProps = MenuFilters & {
  restaurantId: number;
  onSelectMenu: (item: PickedItem) => void;
  checkDisplayMenu?: CheckDisplayMenu;
  /** In place of the menu's own row. */
  renderCustomMenuItem?: (item: PickedItem) => ReactNode;
};

type Props = Omit<ListProps, 'restaurantId'> & {data: PickedItem | null | undefined};

/** One item to press, unless the picker leaves it out. */
export function MenuItem({
  data,
  onSelectMenu,
  renderCustomMenuItem,
  checkDisplayMenu = item => item,
  ...filters
}: Props) {
  const isLeftOut = useIsItemLeftOut(filters);
  const item = data && checkDisplayMenu(data);
  if (!item || isLeftOut(item)) return null;
  return (
    <TouchableOpacity onPress={() => onSelectMenu(item)} testID={`selectMenu_item${item.id}`}>
      {renderCustomMenuItem ? renderCustomMenuItem(item) : <MenuRow data={item} />}
    </TouchableOpacity>
  );
}
