import type {Business} from '../business';
import type {AppThunk} from '../types';
import {actionsChain} from './chain';
import {type EditForm, saveMergedChanges} from './newestRecord';
import {reloadBusiness} from './reloadBusiness';

type ShopForm<Request, Saved> = Omit<EditForm<Business, Request, Saved>, 'read' | 'reload'>;

/** The id of a shop, and fields of its profile. */
type ProfileRequest = Parameters<typeof actionsChain.restaurantInformationUpdate>[0];

/**
 * Saves what the user has changed in a form about a shop, which needn't be the managed shop. Fields that the user
 * hasn't changed are sent as they are on the server now.
 */
export const saveShop = <Request extends object, Saved>(form: ShopForm<Request, Saved>) => {
  const {id, namespace}: Business = form.opened;
  return saveMergedChanges({
    ...form,
    read: actionsChain.getBusinessDataById(id, namespace?.id ?? ''),
    reload: () => reloadBusiness(id),
  });
};

/** Like `saveShop`, for the fields that `restaurantInformationUpdate` saves. */
export const saveShopProfile = <Request extends ProfileRequest>(
  form: Omit<ShopForm<Request, unknown>, 'send'>,
): AppThunk<Promise<unknown>> =>
  saveShop({
    ...form,
    // Without the second argument, the server would keep texts that the user has emptied.
    send: (request, newestShop) => actionsChain.restaurantInformationUpdate(request, newestShop.businessInformation),
  });
