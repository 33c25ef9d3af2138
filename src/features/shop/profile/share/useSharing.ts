import {useEffect} from 'react';

import {execPromise} from '@/base/execPromise';
import {actionsMenu} from '@/shared/menu/operations/menu';
import {useAppDispatch} from '@/store/hooks';
import {useListedShop} from '@/store/useHeldShop';

import {displayName} from '../displayName';
import {actionsShare} from '../operations/share';

/** What stands on the shop's pictures to share. Loads what is shared together with them, also when the shop changes. */
export function useSharing() {
  const dispatch = useAppDispatch();
  const restaurant = useListedShop();
  const id = restaurant?.id;
  useEffect(() => {
    if (!id) return;
    // A failure has its own popup: what was loaded before stays.
    void execPromise(dispatch(actionsMenu.getMenuGroup(id)));
    void execPromise(dispatch(actionsShare.update(id)));
    void execPromise(dispatch(actionsShare.getShareTemplates(id)));
  }, [dispatch, id]);

  return {
    restaurant,
    name: displayName(restaurant),
    photo: restaurant?.businessInformation?.highlightPicture?.largeUrl ?? '',
  };
}
