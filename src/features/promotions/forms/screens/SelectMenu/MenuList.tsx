import {useEffect} from 'react';

import {GroupedMenu} from '@/shared/menu/GroupedMenu';
import {findMenuItemById} from '@/shared/menu/menuLists';
import {RecommendedMark} from '@/shared/menu/RecommendedMark';
import {eventMenu, type MenuGroup} from '@/shared/menu/state/menu';
import {useBusinessMenuGroups} from '@/shared/menu/useBusinessMenuGroups';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {useGroupFilter, useItemFilter} from './filters';
import {type ListProps, MenuItem} from './MenuItem';

/**
 * The whole menu by groups. Loads again each time the picker opens, so that prices and sold-out items are up to date.
 */
export function MenuList({restaurantId, ...row}: ListProps) {
  const dispatch = useAppDispatch();
  useEffect(() => {
    dispatch(eventMenu.resetMenuState(restaurantId));
  }, [dispatch, restaurantId]);

  const groups = useBusinessMenuGroups(restaurantId);
  const items = useAppSelector(({menu}) => menu.value.items);
  const groupFilter = useGroupFilter(row);
  const itemFilter = useItemFilter(row);
  return (
    <GroupedMenu
      businessId={restaurantId}
      groups={groups.filter(groupFilter)}
      itemsOf={({menuGids}: MenuGroup) => menuGids.filter(id => itemFilter(findMenuItemById(items, id)))}
      renderItem={id => <MenuItem {...row} data={findMenuItemById(items, id)} />}
      renderMark={({recommended}) => recommended && <RecommendedMark />}
    />
  );
}
