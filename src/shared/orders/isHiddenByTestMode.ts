import {BUSINESS_TYPE} from '@/base/constants/businesses';
import type {RootState} from '@/store/types';
import {findOrderInLists} from './findOrderInLists';

/**
 * True if the order lists leave out an order of a customer, since they only have test orders in test mode. Also true
 * for a test order until its list has loaded. Cloud kitchens have no test mode.
 */
export const isHiddenByTestMode = ({businessType, orders, userSettings}: RootState, orderId = 0): boolean =>
  Boolean(userSettings.value?.testingMode) &&
  businessType !== BUSINESS_TYPE.CLOUD_KITCHEN &&
  !findOrderInLists(orders, orderId);
