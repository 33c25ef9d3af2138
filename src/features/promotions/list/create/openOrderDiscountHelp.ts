import {navigate} from '@/base/navigate';
import {getStore} from '@/store/current';

/** The page that explains how to set up an order discount. */
export const openOrderDiscountHelp = () =>
  navigate('omxWebview', {url: getStore().getState().config.value?.omxConfig?.minPurchasePromotionUrl ?? ''});
