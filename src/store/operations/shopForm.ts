import type {Business} from '../business';
import type {AppThunk} from '../types';
import {actionsChain} from './chain';
import {type EditForm, saveMergedChanges} from './newestRecord';
import {refreshBusiness} from './reloadBusiness';

type ShopForm<Request, Saved> = Omit<EditForm<Business, Request, Saved>, 'read' | 'reload'>;

/**
 * Saves what the user has changed in a form about a shop, which needn't be the managed shop. Fields that the user
 * hasn't changed are sent as they are on the server now.
 */
export const saveShop = <Request extends object, Saved>(form: ShopForm<Request, Saved>) => {
  const {id, namespace} = form.opened;
  return saveMergedChanges({
    ...form,
    read: actionsChain.getBusinessDataById(id, namespace?.id ?? ''),
    reload: () => refreshBusiness(id),
  });
};

/** Saves a form about the profile of a shop. */
export const saveShopProfile = <Request extends Parameters<typeof actionsChain.restaurantInformationUpdate>[0]>(
  form: Omit<ShopForm<Request, unknown>, 'send'>,
): AppThunk<Promise<unknown>> =>
  saveShop({
    ...form,
    // Without the second argument, the server would keep texts that the user has emptied.
    send: (request, newest) => actionsChain.restaurantInformationUpdate(request, newest.businessInformation),
  });
