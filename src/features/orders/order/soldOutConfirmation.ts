import {isFeatureFlagEnabled} from '@/config/flags';
import {getRemoteConfigValue} from '@/config/remoteConfig';
import type {RootState} from '@/store/types';

/** True if staff confirm the sold-out items of a cancelled order one by one, instead of ticking them on a list. */
export function selectConfirmsSoldOutItems({ui}: RootState): boolean {
  if (!isFeatureFlagEnabled('dpq.omx-app.revise-cancel-order-out-of-stock.allowed-version')) return false;
  const {enableForFood, enableForMart} = getRemoteConfigValue('reviseCancelOrderOutOfStockConfig');
  const uiMode = ui.orderDetailPage.restaurant?.businessInformation.uiMode;
  return (uiMode === 'FOOD' && enableForFood) || (uiMode === 'MART' && enableForMart);
}
