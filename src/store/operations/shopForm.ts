import type {RestaurantInformationUpdateMutation} from '@/services/graphql/types.generated';
import type {Business} from '../business';
import type {AppThunk} from '../types';
import {actionsChain} from './chain';
import {mergeIntoNewest, readNewest} from './newestRecord';

const ask = ({id, namespace}: Business) => actionsChain.getBusinessDataById(id, namespace?.id ?? '');

/** A shop right before it is changed. Which one is managed stays as it is. */
export const readNewestShop = (shop: Business) => readNewest(ask(shop));

type ShopForm<Request> = {
  /** The shop as it was when the form was filled. */
  opened: Business;
  edited: Request;
  untouched: (shop: Business) => Request;
};

/** What a form sends of a shop that others change, too. */
export const mergeIntoShop = <Request extends object>(form: ShopForm<Request>) =>
  mergeIntoNewest({...form, read: ask(form.opened)});

/** Saves a page of the shop's profile. */
export const saveProfile =
  <Request extends Parameters<typeof actionsChain.restaurantInformationUpdate>[0]>(
    form: ShopForm<Request>,
  ): AppThunk<Promise<RestaurantInformationUpdateMutation>> =>
  async dispatch => {
    const {request, newest} = await dispatch(mergeIntoShop(form));
    // It tells which texts are there to be emptied.
    return dispatch(actionsChain.restaurantInformationUpdate(request, newest.businessInformation));
  };
