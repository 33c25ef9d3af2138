import {withinTime} from '@/base/withinTime';
import {getPrintRTPQrCodeEnabled} from '@/config/flags';
import {getRemoteConfigValue} from '@/config/remoteConfig';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import {getIsReadyToPickupAble} from '@/shared/orders/readyToPickup';
import type {Business} from '@/store/business';
import {getStore} from '@/store/current';
import {requireUserId} from '@/store/requireUserId';
import type {OrderToPrint} from './printOrder';

/** Loads the content of the "ready to pick up" (RTP) code. The shop scans this QR code when the order is ready. */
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

/** Returns undefined if the printout needs no code, or the request fails. */
export async function loadPickupQrData(order: OrderToPrint, business: Business): Promise<string | undefined> {
  const needsCode =
    getPrintRTPQrCodeEnabled() && business.barcodeServiceAvailability === 'ACTIVE' && getIsReadyToPickupAble(order);
  if (!needsCode) return undefined;
  try {
    return (await getRTPQrData(business.id, order.id)) || undefined;
  } catch {
    return undefined;
  }
}
