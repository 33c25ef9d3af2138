/** The two topics of an order: its arrival, and every change of its status. */
export const MqttTopic = {NewOrder: 0, OrderStatus: 1} as const;
export type MqttTopic = (typeof MqttTopic)[keyof typeof MqttTopic];

type OrderTopic = {kind: MqttTopic; businessId: string; orderId: string};

/** The base topic is the first level, so it can't hold a "/". */
export function parseMqttTopic(topic: string): OrderTopic | undefined {
  const [, businessId, orderId, isNew] = /^[^/]+\/business\/([^/]+)\/order\/([^/]+)(\/new)?$/.exec(topic) ?? [];
  if (!businessId || !orderId) return undefined;
  return {kind: isNew ? MqttTopic.NewOrder : MqttTopic.OrderStatus, businessId, orderId};
}

const MAX_BUSINESSES = 25;

/** Returns the businesses that one connection can follow. Events of all others only come as push messages. */
export const getMaxSubscription = <Business>(businesses: Business[]): Business[] => businesses.slice(0, MAX_BUSINESSES);

const orderFilter = (baseTopic: string, businessId: number) => `${baseTopic}/business/${businessId}/order/+`;

/** One filter for each business that is followed. */
export const orderStatusFilters = (baseTopic: string, businesses: {id: number}[]) =>
  businesses.map(({id}) => orderFilter(baseTopic, id));

export const newOrderFilters = (baseTopic: string, businesses: {id: number}[]) =>
  businesses.map(({id}) => `${orderFilter(baseTopic, id)}/new`);
