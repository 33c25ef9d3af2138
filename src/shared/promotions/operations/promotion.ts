import {deliveryPromotions} from './deliveryPromotions';
import {minimumPurchase} from './minimumPurchase';
import {restPromotions} from './restPromotions';

/** Promotions of every kind. Bundles lie in the query cache. */
export const actionsPromotion = {...restPromotions, ...deliveryPromotions, ...minimumPurchase};
