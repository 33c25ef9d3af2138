import {userLog} from '@/base/userLog';

import type {IncomingMessage, OrderEventData} from './incomingMessage';
import {onMessage} from './onMessage';
import {onOrder} from './onOrder';
import {namesOrder} from './orderNumbers';
import {type OrderStatusMessage, readOrderStatusMessage} from './orderStatusMessage';
import {MqttTopic, parseMqttTopic} from './topics';

/** What the MQTT client delivers. */
export type MqttMessage = {topic: string; data: string};

/** Push messages say "null" where there is nothing special. */
const orNull = (name: string | undefined) => (name === 'UNSPECIFIED' ? 'null' : name);

function eventData(
  {governmentCampaign, ...message}: OrderStatusMessage,
  topic: {orderId: string; businessId: string},
): OrderEventData {
  return {
    orderId: topic.orderId,
    businessId: topic.businessId,
    orderStatus: message.orderStatus,
    customerType: message.customerType,
    autoAcceptType: orNull(message.autoAcceptType),
    new: String(message.new),
    ckStatus: String(message.cloudKitchenStatus),
    messageId: message.messageId,
    govCampaignType: governmentCampaign ? orNull(governmentCampaign.type) : 'null',
    govCampaignRestaurantConfirmTime: governmentCampaign?.restaurantConfirmTime,
  };
}

/** A value that the app has no name for is left out, as if it had not been sent. */
const withoutAbsent = (data: OrderEventData): Record<string, string> =>
  Object.fromEntries(Object.entries(data).filter(([, value]) => value !== undefined));

type OrderEvent = {message: IncomingMessage; isAlert: boolean};

/** The order event that a message holds, if it is of the given kinds. */
export function readOrderEvent({topic, data}: MqttMessage, kinds?: readonly MqttTopic[]): OrderEvent | undefined {
  const order = parseMqttTopic(topic);
  if (!order || (kinds && !kinds.includes(order.kind)) || !namesOrder(order)) return undefined;
  const event = readOrderStatusMessage(data);
  const isNewOrder = order.kind === MqttTopic.NewOrder;
  return {
    message: {
      data: withoutAbsent(eventData(event, order)),
      messageId: event.messageId,
      ...(isNewOrder && {needLocalNotification: true}),
      mqtt: true,
    },
    isAlert: isNewOrder || event.new,
  };
}

/** Every message of the order channel comes in here. Handles those of the given kinds, by default all. */
export function parseMqttMessage(received: MqttMessage, kinds?: readonly MqttTopic[]) {
  let event: OrderEvent | undefined;
  try {
    event = readOrderEvent(received, kinds);
  } catch {
    userLog.record('MQTT', `Unreadable message on ${received.topic}`);
  }
  if (event) void (event.isAlert ? onOrder : onMessage)(event.message);
}
