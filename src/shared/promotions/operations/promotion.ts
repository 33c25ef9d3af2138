import {counterPromotions} from './counterPromotions';
import {deletePromotion} from './deletePromotion';
import {deliveryPromotions} from './deliveryPromotions';
import {menuDiscounts} from './menuDiscounts';
import {minimumPurchase} from './minimumPurchase';

/** Load and change promotions of all kinds, except bundles: see `promotionBundleApi`. */
export const actionsPromotion = {
  ...counterPromotions,
  ...menuDiscounts,
  ...deliveryPromotions,
  ...minimumPurchase,
  deletePromotion,
};
