import {notBuilt} from '@/base/notBuilt';
import type {Business} from '@/store/business';
import type {AppThunk} from '@/store/types';

/** Operations that will menu groups and items: load, page, create, update, delete, approve, photos. */
export const actionsMenu = {
  approveMenu: (): AppThunk<Promise<Business | undefined>> => () => notBuilt('actionsMenu.approveMenu'),
};
