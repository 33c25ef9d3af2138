/*
 * Shows the menu of one shop in groups, with the picker's filters applied to both groups and
 * items. Groups hold only item ids, so each id is looked up among the items in the store. An id
 * without an item is left out, like a hidden item.
 */
import {useEffect} from 'react';

import {GroupedMenu} from '@/shared/menu/GroupedMenu';
import {findMenuItemById} from '@/shared/menu/menuLists';
import {RecommendedMark} from '@/shared/menu/RecommendedMark';
import {eventMenu, type MenuGroup} from '@/shared/menu/state/menu';
import {useBusinessMenuGroups} from '@/shared/menu/useBusinessMenuGroups';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {useGroupFilter, useItemFilter} from './filters';
import {MenuItem, type PickerListProps} from './MenuItem';

/**
 * The whole menu by groups. Loads again each time the picker opens, so that prices and sold-out items are up to date.
 */
export function MenuList({restaurantId, ...rowProps}: PickerListProps) {
  const dispatch = useAppDispatch();
  useEffect(() => {
    dispatch(eventMenu.resetMenuState(restaurantId));
  }, [dispatch, restaurantId]);

  const groups = useBusinessMenuGroups(restaurantId);
  const items = useAppSelector(({menu}) => menu.value.items);
  // Looks at the name of a group, not at its items. A group whose items are all hidden therefore
  // keeps its header and shows as empty.
  const isGroupShown = useGroupFilter(rowProps);
  const toShownItem = useItemFilter(rowProps);
  return (
    <GroupedMenu
      businessId={restaurantId}
      groups={groups.filter(isGroupShown)}
      itemsOf={({menuGids}: MenuGroup) => menuGids.filter(id => toShownItem(findMenuItemById(items, id)))}
      renderItem={id => <MenuItem {...rowProps} data={findMenuItemById(items, id)} />}
      renderBadge={({recommended}) => recommended && <RecommendedMark />}
    />
  );
}
