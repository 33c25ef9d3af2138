import './production';

import {setFlagsFromString} from 'node:v8';
import {runInNewContext} from 'node:vm';
import {connectAsync} from 'mqtt';
import {store} from '@/app/store';
import {eventConfig} from '@/config/state/config';
import {played} from '@/device/sound/index.memory';
import {stored} from '@/device/storage/index.memory';
import {onMessage} from '@/features/orders/alerts/incomingOrders';
import {parseMqttMessage} from '@/features/orders/alerts/parseMqttMessage';
import {orderStatusFilters} from '@/features/orders/alerts/topics';
import {api} from '@/services/api/client';
import {actionsApiToken} from '@/services/api/operations/apiToken';
import {updateGraphqlEndpoint} from '@/services/graphql/endpoint';
import type {ListedOrder} from '@/store/listedOrder';
import {actionsChain} from '@/store/operations/chain';
import {actionsUserSettings} from '@/store/operations/userSettings';
import {eventAppReady} from '@/store/state/appReady';
import {type Backend, startBackend} from '../../backend/start';
import {customerOrders} from '../../backend/world/orders';
import {messageEmitter} from '../../src/features/orders/order/messageEmitter';
import {eventOrders} from '../../src/features/orders/order/state/orders';
import {actionsNotification} from '../../src/shared/alerts/operations/notification';
import {getClientSingleton} from '../../src/shared/orderChannel/client';
import {until} from '../../src/testing/waiting';
import {withinAMinute} from './inAMinute';
import {sideBySide} from './sideBySide';

const businessId = 1001;
const {dispatch, getState} = store;

const ORDERS = 1000;
const topic = (baseTopic: string, orderId: number) => `${baseTopic}/business/${businessId}/order/${orderId}`;

/** Resolves when a change of the store makes `isDone` true. */
const untilStore = (isDone: () => boolean) =>
  new Promise<void>(resolve => {
    const stop = store.subscribe(() => {
      if (!isDone()) return;
      stop();
      resolve();
    });
  });

let lastEvent = 0;
const nextId = () => `event-${++lastEvent}`;
const finishEvent = () => ({orderStatus: 'FINISH', messageId: nextId()});

/** Starts the app, signed in and connected, and a bare MQTT client that subscribes to its own topics. */
async function start(backend: Backend) {
  api.endpoint = backend.url;
  updateGraphqlEndpoint({domain: backend.url});
  dispatch(eventAppReady.setIsAppReady(true));
  dispatch(eventAppReady.setMainMenuReady(true));
  dispatch(eventConfig.setConfig(backend.config));
  dispatch(actionsApiToken.setApiToken(backend.signIn()));
  await dispatch(actionsUserSettings.getUserSettings());
  await dispatch(actionsChain.update());

  const client = getClientSingleton();
  orderStatusFilters('omx-local', [{id: businessId}]).forEach(client.subscribe);
  // Despite its name, `parseMqttMessage` also handles the message.
  client.onMessage(message => parseMqttMessage(message));
  if (!client.isConnected()) {
    await new Promise<void>(resolve => void client.onConnectivityChange(isConnected => isConnected && resolve()));
  }
  await until(backend.broker.hasListeners);
  const bareClient = await connectAsync(backend.mqttUrl, {username: `omx?token=${backend.signIn().accessToken}`});
  await bareClient.subscribeAsync(orderStatusFilters('bare', [{id: businessId}]));
  return {
    publish: (baseTopic: string, orderId: number, event: object) =>
      backend.broker.publish(topic(baseTopic, orderId), event),
    untilReceived: (count: number) =>
      new Promise<void>(resolve => {
        let received = 0;
        bareClient.removeAllListeners('message').on('message', () => {
          if (++received === count) resolve();
        });
      }),
    stop: () => {
      client.end();
      bareClient.end(true);
    },
  };
}

type Started = Awaited<ReturnType<typeof start>>;

const getInbox = () => getState().orders.created.items;
function fillInbox(orders: ListedOrder[]) {
  dispatch(eventOrders.resetOrders());
  dispatch(eventOrders.setOrders({status: 'CREATED', orders}));
}

/** Returns a thousand copies of an order, as the inbox keeps them. */
async function listedOrders({publish}: Started, orderId: number): Promise<ListedOrder[]> {
  const arrival = untilStore(() => getInbox().length > 0);
  void publish('omx-local', orderId, {new: true, messageId: nextId()});
  await withinAMinute(arrival);
  // After connecting, the app searches for missed orders. Wait until that has ended.
  await new Promise(resolve => setTimeout(resolve, 1000));
  return getInbox().flatMap(order => Array.from({length: ORDERS}, (_, index) => ({...order, id: index + 1})));
}

/** A thousand orders finish at once, and the app removes each from its list. The bare client only gets the events. */
function measureBurst({publish, untilReceived}: Started, orders: ListedOrder[]) {
  const publishAll = (baseTopic: string) => orders.map(({id}) => publish(baseTopic, id, finishEvent()));
  const inApp = async () => {
    let handled = 0;
    const stop = messageEmitter.on(() => void handled++);
    fillInbox(orders);
    const empty = untilStore(() => getInbox().length === 0);
    void publishAll('omx-local');
    await empty;
    stop();
    if (handled !== orders.length) throw new Error(`${handled} events were handled`);
  };
  const inBareClient = async () => {
    const receivedAll = untilReceived(orders.length);
    void publishAll('bare');
    await receivedAll;
  };
  return sideBySide(inApp, inBareClient, {rounds: 10, warmUp: 2});
}

/** Time from a new order's event until its sound and notice. The bare client only receives the event. */
function measureAlert({publish, untilReceived}: Started, orderId: number) {
  const inApp = async () => {
    dispatch(actionsNotification.resetLocalNotification());
    played.length = 0;
    const shown = untilStore(() => getState().notification.localNotification.length > 0);
    void publish('omx-local', orderId, {new: true, messageId: nextId()});
    await shown;
    if (played.length !== 1) throw new Error('The order did not ring');
  };
  const inBareClient = async () => {
    const receivedAll = untilReceived(1);
    void publish('bare', orderId, finishEvent());
    await receivedAll;
  };
  return sideBySide(inApp, inBareClient);
}

const handleFinishEvent = ({id}: ListedOrder) =>
  onMessage({data: {...finishEvent(), orderId: String(id), businessId: String(businessId)}});

/** Time for one event with 500 orders in the inbox, compared with 5. */
function measureInbox([first, ...others]: ListedOrder[]) {
  if (!first) throw new Error('There is no order');
  const fill = (count: number) => () => void fillInbox([...others.slice(0, count - 1), first]);
  const finishOne = async () => {
    const before = getInbox().length;
    await handleFinishEvent(first);
    if (getInbox().length !== before - 1) throw new Error('The order is still there');
  };
  return sideBySide(finishOne, finishOne, {rounds: 500, warmUp: 50, prepare: {measured: fill(500), baseline: fill(5)}});
}

/** Memory in use after 10,000 events, compared with 1,000. The simulated disk doesn't count. */
async function measureMemory(orders: ListedOrder[]) {
  setFlagsFromString('--expose_gc');
  const collectGarbage: () => void = runInNewContext('gc');
  const heapAfterMore = async (events: number) => {
    for (let round = 0; round < events / orders.length; round++) {
      for (const order of orders) await handleFinishEvent(order);
    }
    stored.clear();
    await new Promise(resolve => setTimeout(resolve, 100));
    collectGarbage();
    return process.memoryUsage().heapUsed;
  };
  const early = await heapAfterMore(1000);
  return (await heapAfterMore(9000)) / early;
}

/**
 * Returns ratios:
 * - `burst`, `alert`: the app's time divided by the time of a bare MQTT client.
 * - `inbox`, `memory`: time with many orders, and memory after many events, divided by the value for few. Should be 1.
 */
export async function measureAlerts() {
  const backend = await startBackend();
  const started = await withinAMinute(start(backend));
  try {
    const {id} = customerOrders(backend.world, {businessId});
    const orders = await listedOrders(started, id);
    return {
      burst: await measureBurst(started, orders),
      alert: await measureAlert(started, id),
      inbox: await measureInbox(orders),
      memory: await measureMemory(orders),
    };
  } finally {
    started.stop();
    await backend.stop();
  }
}
