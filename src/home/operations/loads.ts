import type {Business} from '@/store/business';
import type {Permission} from '@/store/permission';
import {hasPermissionInNamespace} from '@/store/permissionSelectors';
import type {AppThunk, RootState} from '@/store/types';

export type Load = AppThunk<Promise<unknown>>;

export const selectManagedId = (state: RootState) => state.restaurant.value?.businessInformation?.id;

type Ids = Pick<Business['businessInformation'], 'id' | 'publicId'>;

/** Passes the id of the managed shop to a load. A retry reads the id again: staff may have opened another shop. */
export const forManagedShop =
  <Name extends keyof Ids>(name: Name, load: (id: Ids[Name]) => Load): Load =>
  async (dispatch, getState) => {
    const id = getState().restaurant.value?.businessInformation?.[name];
    if (id) await dispatch(load(id));
  };

export const ifPermitted =
  (code: Permission, load: Load): Load =>
  async (dispatch, getState) => {
    if (hasPermissionInNamespace(getState(), code)) await dispatch(load);
  };

/** Loads to retry when the network is back. */
const failedLoads = new Set<Load>();

/** Starts loads without waiting for them. If one fails, the others go on, and the old data stays. */
export const startLoads =
  (...loads: Load[]): AppThunk =>
  (dispatch, getState) => {
    const shopId = selectManagedId(getState());
    const noteFailure = (load: Load) => {
      const isSameShop = selectManagedId(getState()) === shopId;
      if (isSameShop) failedLoads.add(load);
    };
    for (const load of loads) {
      dispatch(load).then(
        () => failedLoads.delete(load),
        () => noteFailure(load),
      );
    }
  };

export const retryFailedLoads = (): AppThunk => startLoads(...failedLoads);
