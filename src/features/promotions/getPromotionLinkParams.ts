import {getStore} from '@/store/current';

const PROMOTION_LIST = 'promotionList';

/** Returns the params of the last deep link if it led to the promotion list. Tracking events contain them. */
export function getPromotionLinkParams() {
  const {page, params} = getStore().getState().deepLinkParams;
  return page === PROMOTION_LIST ? params : undefined;
}
