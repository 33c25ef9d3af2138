import {fireAndForget} from '@/base/fireAndForget';
import {useLoad} from '@/base/useLoad';
import {actionsMenu} from '@/shared/menu/operations/menu';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {useShopIfManaged} from '@/store/OneShop';

import {displayName} from '../displayName';
import {actionsShare} from '../operations/share';

/**
 * Returns the shop's name and photo for pictures to share. Loads the templates, links, message and menu, again for
 * each shop.
 */
export function useSharing() {
  const dispatch = useAppDispatch();
  const restaurant = useShopIfManaged();
  const id = restaurant?.id;
  const isLoaded = useAppSelector(({share: {value}}) => Boolean(value.url) && value.shareTemplate.length > 0);
  const [reload, hasFailed] = useLoad(async () => {
    if (!id) return;
    fireAndForget(dispatch(actionsMenu.getMenuGroup(id)));
    await Promise.all([dispatch(actionsShare.update(id)), dispatch(actionsShare.getShareTemplates(id))]);
  }, [id]);

  return {
    restaurant,
    name: displayName(restaurant),
    photo: restaurant?.businessInformation?.highlightPicture?.largeUrl ?? '',
    /** False if older data are in the store: the page keeps showing them. */
    hasFailed: hasFailed && !isLoaded,
    reload,
  };
}
