import {actionsRestPromotions} from './actionsRestPromotions';
import {deliveryPromotions} from './deliveryPromotions';
import {minimumPurchase} from './minimumPurchase';

/** Promotions of every kind. Bundles lie in the query cache. */
export const actionsPromotion = {...actionsRestPromotions, ...deliveryPromotions, ...minimumPurchase};
