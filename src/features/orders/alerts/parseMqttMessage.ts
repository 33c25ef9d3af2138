import {userLog} from '@/base/userLog';
import {onMessage, onOrder} from './incomingOrders';
import type {IncomingMessage} from './orderEvent';
import {type OrderStatusMessage, readOrderStatusMessage} from './orderStatusMessage';
import {MqttTopic, parseMqttTopic} from './topics';

/** What the MQTT client delivers. */
export type MqttMessage = {topic: string; data: string};

/** Push messages have the text "null" for unspecified values. */
const orNull = (name: string | undefined) => (name === 'UNSPECIFIED' ? 'null' : name);

/**
 * Returns the data that a push message about the same event has. Enum numbers that the app doesn't know are left out.
 */
function toPushData(
  {governmentCampaign, ...message}: OrderStatusMessage,
  {orderId, businessId}: {orderId: string; businessId: string},
): Record<string, string> {
  const data = {
    orderId,
    businessId,
    orderStatus: message.orderStatus,
    customerType: message.customerType,
    autoAcceptType: orNull(message.autoAcceptType),
    new: String(message.new),
    ckStatus: String(message.cloudKitchenStatus),
    messageId: message.messageId,
    govCampaignType: governmentCampaign ? orNull(governmentCampaign.type) : 'null',
    govCampaignRestaurantConfirmTime: governmentCampaign?.restaurantConfirmTime,
  };
  return Object.fromEntries(
    Object.entries(data).flatMap(([key, value]) => (value === undefined ? [] : [[key, value]])),
  );
}

type Converted = {message: IncomingMessage; isAlert: boolean};

/** Converts a message of the order channel into the form of a push message. Undefined for other kinds than `kinds`. */
export function readMqttMessage({topic, data}: MqttMessage, kinds?: readonly MqttTopic[]): Converted | undefined {
  const order = parseMqttTopic(topic);
  if (!order || (kinds && !kinds.includes(order.kind))) return undefined;
  const content = readOrderStatusMessage(data);
  const isNewOrder = order.kind === MqttTopic.NewOrder;
  return {
    message: {
      data: toPushData(content, order),
      messageId: content.messageId,
      ...(isNewOrder && {needLocalNotification: true}),
      mqtt: true,
    },
    isAlert: isNewOrder || content.new,
  };
}

/** Reads and handles a message of the order channel, if it is of the given kinds. By default, all kinds. */
export function parseMqttMessage(received: MqttMessage, kinds?: readonly MqttTopic[]) {
  let converted: Converted | undefined;
  try {
    converted = readMqttMessage(received, kinds);
  } catch {
    userLog.record('MQTT', `Unreadable message on ${received.topic}`);
  }
  if (!converted) return;
  const handle = converted.isAlert ? onOrder : onMessage;
  void handle(converted.message);
}
