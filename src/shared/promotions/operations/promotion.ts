import {actionsRestPromotions} from './actionsRestPromotions';
import {deliveryPromotions} from './deliveryPromotions';
import {minimumPurchase} from './minimumPurchase';

/** Load and change promotions of all kinds, except bundles: see `promotionBundleApi`. */
export const actionsPromotion = {...actionsRestPromotions, ...deliveryPromotions, ...minimumPurchase};
