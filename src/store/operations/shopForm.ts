import type {Business} from '../business';
import type {AppThunk} from '../types';
import {actionsChain} from './chain';
import {type Form, saveMergedChanges} from './newestRecord';
import {refreshBusiness} from './reloadBusiness';

/** A form of a shop. Which one is managed stays as it is. */
type ShopForm<Request, Saved> = Omit<Form<Business, Request, Saved>, 'read' | 'reload'>;

export const saveShop = <Request extends object, Saved>(form: ShopForm<Request, Saved>) => {
  const {id, namespace} = form.opened;
  return saveMergedChanges({
    ...form,
    read: actionsChain.getBusinessDataById(id, namespace?.id ?? ''),
    reload: () => refreshBusiness(id),
  });
};

/** Saves a page of the shop's profile. */
export const saveShopProfile = <Request extends Parameters<typeof actionsChain.restaurantInformationUpdate>[0]>(
  form: Omit<ShopForm<Request, unknown>, 'send'>,
): AppThunk<Promise<unknown>> =>
  saveShop({
    ...form,
    // The newest record tells which texts are there to be emptied.
    send: (request, newest) => actionsChain.restaurantInformationUpdate(request, newest.businessInformation),
  });
