import {namesOrder} from './orderNumbers';

/**
 * An order event, or another message of the platform, in the one shape that all handlers take, whichever channel
 * brought it. The whole of it is logged and reported back to the server.
 */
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

/** An order event that staff have to hear of. */
export type Alert = IncomingMessage & {data: Record<string, string>};

/** What `data` holds for an order event. */
export type OrderEventData = {
  orderId: string;
  businessId: string;
  orderStatus?: string;
  customerType?: string;
  /** Who accepts the order: "CLIENT" is this device, "SERVER" has done so already, anything else means staff. */
  autoAcceptType?: string;
  /** "true" when the event announces a new order. */
  new: string;
  ckStatus: string;
  /** Tells events apart: both channels carry the same id for the same event. */
  messageId: string;
  govCampaignType?: string;
  /** Above 0 once the restaurant has confirmed the order with the government's campaign. */
  govCampaignRestaurantConfirmTime?: string;
};

type Delivered = {data?: Record<string, unknown>};

/** Takes a message as the push or the notification service delivers it, whatever its values are. */
export function incomingMessage<Message extends Delivered>(message: Message): Message & IncomingMessage {
  const texts = Object.entries(message.data ?? {}).map(([key, value]) => [
    key,
    typeof value === 'string' ? value : (JSON.stringify(value) ?? ''),
  ]);
  const data: Record<string, string> | undefined = message.data && Object.fromEntries(texts);
  return {...message, data: data?.orderId && !namesOrder(data) ? undefined : data};
}
