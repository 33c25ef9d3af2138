import {withinTime} from '@/base/withinTime';
import {getPrintRTPQrCodeEnabled} from '@/config/flags';
import {getRemoteConfigValue} from '@/config/remoteConfig';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import {getIsReadyToPickupAble} from '@/shared/orders/readyToPickup';
import type {Business} from '@/store/business';
import {getStore} from '@/store/current';
import {requireUserId} from '@/store/requireUserId';
import type {PrintOrder} from './printOrder';

/** What the shop scans when the order is ready to pick up. */
export async function getRTPQrData(businessId: number, orderId: number): Promise<string | null | undefined> {
  const userId = requireUserId(getStore().getState(), 'User id not found');
  const variables = {userId, businessId, orderId};
  const {my} = await withinTime(
    getGraphqlSdk().getRTPBarcode(variables),
    getRemoteConfigValue('getRTPQrDataTimeoutSeconds') * 1000,
    'Get RTP QR data timeout',
  );
  return my.business?.order?.rtpBarcode;
}

/** The same for paper: none when the order gets no such code, or the server doesn't give it. */
export async function loadPickupQrData(order: PrintOrder, business: Business): Promise<string | undefined> {
  const isWanted =
    getPrintRTPQrCodeEnabled() && business.barcodeServiceAvailability === 'ACTIVE' && getIsReadyToPickupAble(order);
  if (!isWanted) return undefined;
  try {
    return (await getRTPQrData(business.id, order.id)) || undefined;
  } catch {
    return undefined;
  }
}
