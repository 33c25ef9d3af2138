import {AUTO_ACCEPT_TYPE} from '@/base/constants/orders';
import {toLogText} from '@/base/toLogText';
import {userLog} from '@/base/userLog';
import {GovernmentCampaignType} from '@/shared/orders/orderKinds';

/** What the push service delivers, and the form that `parseMqttMessage` gives to what the order channel brings. */
export type IncomingMessage = {
  /** Every value is text: a flag that the server sends as "false" is still there. */
  data?: Record<string, string>;
  /** On push messages that the system shows. */
  notification?: {title?: string; body?: string};
  /** The push service's own id. What tells events apart is `data.messageId`. */
  messageId?: string;
  sentTime?: number;
  needLocalNotification?: true;
  /** It came over the order channel. */
  mqtt?: true;
};

/** What has happened to an order, whichever road told of it. Facts only: flags are asked where something is done. */
export type OrderEvent = {
  orderId: number;
  businessId: number;
  /** Tells events apart: both channels carry the same id for the same event. The look for missed orders has none. */
  messageId: string;
  status: string;
  customerType?: string;
  /** Who accepts the order: this device, the server, which has done so already, or staff. */
  acceptedBy: 'device' | 'server' | 'staff';
  /** The restaurant has confirmed it with the government's campaign. */
  isCampaignConfirmed: boolean;
  ckStatus?: boolean;
  road: 'channel' | 'push' | 'look';
  /** What the system shows of a push message. */
  text?: string;
  /** As it came, for the log and the server's acknowledgement. */
  message?: IncomingMessage;
};

/** Takes a message as the push or the notification service delivers it, whatever its values are. */
export function normalizeMessage<Message extends {data?: Record<string, unknown>}>(
  message: Message,
): Message & IncomingMessage {
  const texts = Object.entries(message.data ?? {}).map(([key, value]) => [
    key,
    typeof value === 'string' ? value : (JSON.stringify(value) ?? ''),
  ]);
  return {...message, data: message.data && Object.fromEntries(texts)};
}

/** Of an order or a business. What isn't a number as a whole, or too large for one, would lead to another one. */
export function readId(text = ''): number | undefined {
  const id = Number(text);
  return /^[1-9]\d*$/.test(text) && Number.isSafeInteger(id) ? id : undefined;
}

export function acceptedBy(type: string | null | undefined): OrderEvent['acceptedBy'] {
  if (type === AUTO_ACCEPT_TYPE.CLIENT) return 'device';
  return type === AUTO_ACCEPT_TYPE.SERVER ? 'server' : 'staff';
}

/**
 * The order event that a message holds, if it is one. One of an order that there can't be is noted and dropped: nobody
 * could find what rings.
 */
export function readOrderEvent(message: IncomingMessage): OrderEvent | undefined {
  const {data = {}, notification, mqtt} = message;
  if (!data.orderId) return undefined;
  const orderId = readId(data.orderId);
  const businessId = readId(data.businessId);
  if (!orderId || !businessId) {
    userLog.record('onMessage', `No such order: ${toLogText(data)}`);
    return undefined;
  }
  const {govCampaignType = '', govCampaignRestaurantConfirmTime} = data;
  return {
    orderId,
    businessId,
    messageId: data.messageId ?? '',
    status: data.orderStatus ?? '',
    customerType: data.customerType,
    acceptedBy: acceptedBy(data.autoAcceptType),
    isCampaignConfirmed:
      Object.hasOwn(GovernmentCampaignType, govCampaignType) && Number(govCampaignRestaurantConfirmTime) > 0,
    ckStatus: data.ckStatus ? data.ckStatus !== 'false' : undefined,
    road: mqtt ? 'channel' : 'push',
    text: notification?.body,
    message,
  };
}
