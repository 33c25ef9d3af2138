import {randomUUID} from 'node:crypto';
import type {OrderEvent, PushEvent, WorldEvent} from '../answers/types';
import type {Broker} from './mqtt';
import type {Push} from './push';

/** A fault in the messages to the app: the next event is sent twice, or the next two events in reverse order. */
export type Mischief = 'twice' | 'swapped';

// The order channel can only send these statuses. The app hears of all others by push.
const MQTT_STATUSES = new Set([
  'CREATED',
  'IN_PROGRESS',
  'READY_TO_PICK_UP',
  'DELIVERING',
  'FINISH',
  'CANCELED_OWNER',
  'CANCELED_CUSTOMER',
  'CANCELED_DRIVER',
  'CANCELED_VENDOR',
  'DRIVER_ARRIVED',
  'DRIVER_CONFIRMED',
  'QUOTED',
  'CANCELED_TIMEOUT',
  'CANCELED_SYSTEM_ERROR',
  'PENDING_ACCEPT',
  'PENDING_DELIVERY',
  'READY_TO_CALL_ROAMLY',
  'PENDING_PICK_UP',
  'PENDING_ADD',
  'VOIDED_BY_OWNER',
  'CK_IN_PROGRESS',
  'WAITING_FOR_CANCEL',
]);
const MQTT_CUSTOMER_TYPES = new Set(['DELIVERY', 'PICKUP', 'SELF_DELIVERY', 'DINE_IN']);

/** Sends the events of the world to the app, as MQTT and push messages. */
export class Events {
  private mischief: {kind: Mischief; times: number} | undefined;
  /** The first of two swapped events, until the second one is sent. */
  private held: WorldEvent | undefined;

  constructor(
    private readonly broker: Broker,
    private readonly push: Push,
    private readonly baseTopic: string,
  ) {}

  /** Plans a fault for the next events. */
  misbehave(kind: Mischief, times = 1) {
    this.mischief = {kind, times};
  }

  /** "held": the last event still waits, and will be sent after the next one. */
  planned(): Mischief | 'held' | undefined {
    return this.held ? 'held' : this.mischief?.kind;
  }

  /** Ends the fault. Sends the event that still waits, or drops it after a reset of the world (`isNewWorld`). */
  behave({isNewWorld = false} = {}) {
    const {held} = this;
    this.mischief = undefined;
    this.held = undefined;
    if (held && !isNewWorld) {
      this.send(held, 1);
    }
  }

  /** Sends an event. If a fault is planned, sends it twice, or after the next event. */
  tell = (event: WorldEvent) => {
    const {held} = this;
    if (held) {
      this.held = undefined;
      this.send(event, 1);
      this.send(held, 1);
      return;
    }
    const mischief = this.takeMischief();
    if (mischief === 'swapped') {
      this.held = event;
    } else {
      this.send(event, mischief === 'twice' ? 2 : 1);
    }
  };

  /** Returns the fault for the next event, if one is planned, and counts it as used. */
  private takeMischief(): Mischief | undefined {
    const {mischief} = this;
    if (mischief && --mischief.times <= 0) {
      this.mischief = undefined;
    }
    return mischief?.kind;
  }

  private send(event: WorldEvent, copies: number) {
    const messages = event.kind === 'order' ? this.orderMessages(event) : [this.pushMessage(event)];
    for (const send of messages) {
      for (let copy = 0; copy < copies; copy++) {
        send();
      }
    }
  }

  private pushMessage({userIds, notification, data}: PushEvent) {
    return () => this.push.send(userIds, {notification, data});
  }

  /**
   * Returns functions that send the alert and the new status. These messages have different ids, or the app would drop
   * the second one as a duplicate. MQTT and push use the same id for the same message.
   */
  private orderMessages(event: OrderEvent): (() => void)[] {
    const status = this.orderMessage(event, randomUUID(), undefined);
    return event.alert ? [this.orderMessage(event, randomUUID(), event.alert), status] : [status];
  }

  private orderMessage(event: OrderEvent, messageId: string, alert: OrderEvent['alert']) {
    const topic = `${this.baseTopic}/business/${event.businessId}/order/${event.orderId}`;
    const payload = mqttPayload(event, messageId, alert !== undefined);
    const data = pushData(event, messageId, alert !== undefined);
    return () => {
      if (MQTT_STATUSES.has(event.orderStatus)) {
        this.publish(topic, payload);
        if (alert && event.orderStatus === 'CREATED') {
          this.publish(`${topic}/new`, payload);
        }
      }
      this.push.send(event.userIds, {notification: alert, data});
    };
  }

  private publish(topic: string, payload: unknown) {
    this.broker.publish(topic, payload).catch(error => console.error('backend: MQTT publish failed', error));
  }
}

function mqttPayload(event: OrderEvent, messageId: string, isAlert: boolean) {
  const {governmentCampaign: campaign} = event;
  return {
    id: String(event.orderId),
    orderStatus: `ORDER_STATUS_${event.orderStatus}`,
    businessId: String(event.businessId),
    customerType: MQTT_CUSTOMER_TYPES.has(event.customerType) ? `CUSTOMER_TYPE_${event.customerType}` : undefined,
    autoAcceptType: `AUTO_ACCEPT_TYPE_${event.autoAcceptType ?? 'UNSPECIFIED'}`,
    new: isAlert,
    cloudKitchenStatus: event.cloudKitchen ?? false,
    messageId,
    governmentCampaign: campaign && {
      type: `GOVERNMENT_CAMPAIGN_TYPE_${campaign.type}`,
      restaurantConfirmTime: String(campaign.restaurantConfirmTime ?? 0),
    },
  };
}

function pushData(event: OrderEvent, messageId: string, isAlert: boolean): Record<string, string> {
  const {governmentCampaign: campaign} = event;
  return {
    orderId: String(event.orderId),
    businessId: String(event.businessId),
    orderStatus: event.orderStatus,
    customerType: event.customerType,
    autoAcceptType: event.autoAcceptType ?? 'null',
    new: String(isAlert),
    ckStatus: String(event.cloudKitchen ?? false),
    messageId,
    govCampaignType: campaign?.type ?? 'null',
    ...(campaign && {govCampaignRestaurantConfirmTime: String(campaign.restaurantConfirmTime ?? 0)}),
  };
}
