/*
 * Picks the delete request by the kind of promotion, then reloads what shows it, all inside
 * whileShopPromotionsBusy, which supplies the shop and the API. Menu discounts have a reload of
 * their own and return early, while the two other kinds share the reload at the end.
 */
import {execPromise} from '@/base/execPromise';
import {deleteRecord} from '@/store/deleteRecord';
import {PromotionType} from '../kinds';
import type {RestPromotion} from '../state/promotion';
import {counterPromotions} from './counterPromotions';
import {reloadMenuDiscounts} from './menuDiscounts';
import {type Shop, whileShopPromotionsBusy} from './whileShopPromotionsBusy';

/**
 * Deletes a store-front promotion, a reward or a discount on a menu item. Succeeds even if the lists fail to reload
 * afterwards.
 */
export const deletePromotion = (promotionId: RestPromotion['id'], kind: string | null | undefined, forShop?: Shop) =>
  whileShopPromotionsBusy(forShop, 'restaurantId not found', async (shop, {api, dispatch}) => {
    switch (kind) {
      case PromotionType.SMP:
        await deleteRecord(() => api.deleteSMPPromotion(shop.id, promotionId));
        await dispatch(reloadMenuDiscounts());
        return;
      case PromotionType.Offline:
        await deleteRecord(() => api.deleteOfflinePromotion(shop.id, promotionId));
        break;
      case PromotionType.CRM:
        await deleteRecord(() => api.deleteCRMPromotion(shop.id, promotionId));
        break;
      default:
        throw new Error(`No deletion for promotions of the kind ${kind}`);
    }
    // execPromise returns a failure instead of throwing it, so a reload that fails can't make the
    // finished deletion look failed.
    await execPromise(dispatch(counterPromotions.getPromotion()));
  });
