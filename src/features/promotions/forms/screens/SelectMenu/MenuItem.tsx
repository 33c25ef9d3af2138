import type {ReactNode} from 'react';

import {MenuItem as MenuRow} from '@/shared/menu/MenuItem';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {type ItemFilters, type PickedItem, useItemFilter} from './filters';

export type PickerListProps = ItemFilters & {
  restaurantId: number;
  onSelectMenu: (item: PickedItem) => void;
  /** Replaces the default row. */
  renderCustomMenuItem?: (item: PickedItem) => ReactNode;
};

type Props = Omit<PickerListProps, 'restaurantId'> & {data: PickedItem | null | undefined};

/** A menu item that staff can choose. Hidden if the filters leave it out. */
export function MenuItem({data, onSelectMenu, renderCustomMenuItem, ...filters}: Props) {
  const toShownItem = useItemFilter(filters);
  const item = toShownItem(data);
  if (!item) return null;
  return (
    <TouchableOpacity onPress={() => onSelectMenu(item)} testID={`selectMenu_item${item.id}`}>
      {renderCustomMenuItem ? renderCustomMenuItem(item) : <MenuRow data={item} />}
    </TouchableOpacity>
  );
}
