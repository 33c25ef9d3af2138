/*
 * Turns one menu entry into a row to press, or into nothing if it is missing or filtered out.
 * Because each row applies the filters itself, a list may pass entries that it hasn't filtered.
 */
import type {ReactNode} from 'react';

import {MenuItem as MenuRow} from '@/shared/menu/MenuItem';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {type ItemFilters, type PickerItem, useItemFilter} from './filters';

export type PickerListProps = ItemFilters & {
  restaurantId: number;
  onSelectMenu: (item: PickerItem) => void;
  /** Replaces the default row. */
  renderCustomMenuItem?: (item: PickerItem) => ReactNode;
};

type Props = Omit<PickerListProps, 'restaurantId'> & {data: PickerItem | null | undefined};

/** A menu item that staff can choose. Hidden if the filters leave it out. */
export function MenuItem({data, onSelectMenu, renderCustomMenuItem, ...filters}: Props) {
  const toShownItem = useItemFilter(filters);
  const item = toShownItem(data);
  if (!item) return null;
  // `item` is what `checkDisplayMenu` returned, which may differ from `data`. The row shows this
  // version and `onSelectMenu` gets the same one.
  return (
    <TouchableOpacity onPress={() => onSelectMenu(item)} testID={`selectMenu_item${item.id}`}>
      {renderCustomMenuItem ? renderCustomMenuItem(item) : <MenuRow data={item} />}
    </TouchableOpacity>
  );
}
