import {notBuilt} from '@/base/notBuilt';

/** Whether the platform took the business off the delivery service, so that its pages stay closed. */
export const shouldShowDeliveryDisallowedDetail = (_businessId?: number): Promise<boolean> =>
  notBuilt('shouldShowDeliveryDisallowedDetail');
