import {getStore} from '@/store/current';

/** The page that a link to the promotions names. */
const PROMOTION_LIST = 'promotionList';

/** What such a link brought along, for the reports of what came of it. */
export function getPromotionLinkParams() {
  const {page, params} = getStore().getState().deepLinkParams;
  return page === PROMOTION_LIST ? params : undefined;
}
