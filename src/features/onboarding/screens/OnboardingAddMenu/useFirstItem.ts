import {useState} from 'react';

import {isAway} from '@/services/graphql/errors';
import type {CreateMenuInput} from '@/services/graphql/types.generated';
import {actionsMenu} from '@/shared/menu/operations/menu';
import {actionsSearchMenuItems} from '@/shared/menu/operations/searchMenuItems';
import {useAppDispatch} from '@/store/hooks';

/** What the server has of the item: nothing, the item, or nobody knows whether it arrived under that name. */
type Made = {id?: string; sentAs?: string};

/** Gives what makes the first item, or changes it once it is there. It fails with the server's refusal. */
export function useFirstItem() {
  const dispatch = useAppDispatch();
  const [made, setMade] = useState<Made>({});

  return async (input: CreateMenuInput) => {
    const {restaurantId, name} = input.menu;
    const {findByName} = actionsSearchMenuItems;
    const arrived = made.sentAs ? await dispatch(findByName(restaurantId, made.sentAs)) : undefined;
    const id = made.id ?? arrived?.id;
    const {createMenu, updateMenu} = actionsMenu;
    try {
      const save = id ? updateMenu({...input, menu: {...input.menu, id}}) : createMenu(input);
      setMade({id: (await dispatch(save)).id});
    } catch (failure) {
      setMade(id ? {id} : {sentAs: isAway(failure) ? (name.primary ?? undefined) : undefined});
      throw failure;
    }
  };
}
