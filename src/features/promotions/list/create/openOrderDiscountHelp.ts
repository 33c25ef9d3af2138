import {navigate} from '@/base/navigate';
import {getStore} from '@/store/current';

/** Opens the web page that explains order discounts. */
export const openOrderDiscountHelp = () =>
  navigate('omxWebview', {url: getStore().getState().config.value?.omxConfig?.minPurchasePromotionUrl ?? ''});
