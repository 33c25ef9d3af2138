import {AUTO_ACCEPT_TYPE} from '@/base/constants/orders';
import {toLogText} from '@/base/toLogText';
import {userLog} from '@/base/userLog';
import {GovernmentCampaignType} from '@/shared/orders/orderKinds';

/** A push message. `readMqttMessage` converts the messages of the order channel into the same form. */
export type IncomingMessage = {
  /** All values are texts. The text "false" is truthy. */
  data?: Record<string, string>;
  /** Only in push messages that the phone shows. */
  notification?: {title?: string; body?: string};
  /** The push service's own id. Use `data.messageId` to recognise an event. */
  messageId?: string;
  sentTime?: number;
  /** Set for new orders from the order channel. Only for the log and the reports to the server. */
  needLocalNotification?: true;
  /** Set if the message has come by the order channel. */
  mqtt?: true;
};

/** An event of an order. Don't rename the keys: events of missed orders are written to the activity log. */
export type OrderEvent = {
  orderId: number;
  businessId: number;
  /** The same in the push message and the channel message about one event. Empty for missed orders. */
  messageId: string;
  status: string;
  customerType?: string;
  /** The accepter by the shop's setting. If the server is the accepter, the order is accepted already. */
  acceptedBy: 'device' | 'server' | 'staff';
  /** The order belongs to a government campaign, and the shop has confirmed it. */
  isCampaignConfirmed: boolean;
  /**
   * A flag of the server for orders of cloud kitchens. Only matters in the background: unless the flag is false, such
   * an order isn't printed there.
   */
  ckStatus?: boolean;
  /** The way by which this device has learned of the order. "look": by the search for missed orders. */
  road: 'channel' | 'push' | 'look';
  /** The text that the phone shows for a push message. */
  text?: string;
  /** The original message, for the log and for the acknowledgement to the server. */
  message?: IncomingMessage;
};

/** Turns all values of the message's data into texts. */
export function normalizeMessage<Message extends {data?: Record<string, unknown>}>(
  message: Message,
): Message & IncomingMessage {
  const texts = Object.entries(message.data ?? {}).map(([key, value]) => [
    key,
    typeof value === 'string' ? value : (JSON.stringify(value) ?? ''),
  ]);
  return {...message, data: message.data && Object.fromEntries(texts)};
}

/** Reads the id of an order or a business. Undefined if the text isn't a valid id. */
export function readId(text = ''): number | undefined {
  const id = Number(text);
  return /^[1-9]\d*$/.test(text) && Number.isSafeInteger(id) ? id : undefined;
}

export function readAutoAcceptType(type: string | null | undefined): OrderEvent['acceptedBy'] {
  if (type === AUTO_ACCEPT_TYPE.CLIENT) return 'device';
  return type === AUTO_ACCEPT_TYPE.SERVER ? 'server' : 'staff';
}

/**
 * Returns the order event of a message. Undefined if the message is about something else. Also undefined if an id is
 * invalid: the order would ring, but staff couldn't open it.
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
    acceptedBy: readAutoAcceptType(data.autoAcceptType),
    isCampaignConfirmed:
      Object.hasOwn(GovernmentCampaignType, govCampaignType) && Number(govCampaignRestaurantConfirmTime) > 0,
    ckStatus: data.ckStatus ? data.ckStatus !== 'false' : undefined,
    road: mqtt ? 'channel' : 'push',
    text: notification?.body,
    message,
  };
}
