import type {MqttClient} from 'mqtt';
import {fromCallback} from 'xstate';

import {userLog} from '@/base/userLog';
import {facts} from '@/device/facts';

import type {MqttMessage} from '@/features/orders/alerts/parseMqttMessage';

export type BrokerAccess = {server: string; keepAlive: number; token: string};

/** What the connection is told to do. */
export type BrokerCommand = {type: 'SUBSCRIBE' | 'UNSUBSCRIBE'; data: string[]};

/** What it tells. Errors stay out of it: the options that they quote hold the access token. */
export type BrokerEvent =
  | {type: 'CLIENT_CONNECTED'}
  | {type: 'CLIENT_DISCONNECT'}
  | {type: 'CLIENT_ERROR'}
  /** The broker has answered for all topics so far. `isComplete`: this connection was refused none. */
  | {type: 'SUBSCRIBED'; isComplete: boolean}
  | {type: 'MESSAGE'; data: MqttMessage};

async function open({server, keepAlive, token}: BrokerAccess) {
  // The protocol is a third of a megabyte that the sign-in screen has no use for.
  const [{openMqtt}, id] = await Promise.all([import('@/device/mqtt'), facts.uniqueId()]);
  const clientId = `${facts.appId}-${id}`;
  return () =>
    openMqtt(server, {
      clientId,
      username: `omx?token=${encodeURIComponent(token)}`,
      clean: false,
      keepalive: keepAlive,
      ALPNProtocols: ['mqtt'],
      // When to try again, and with which subscriptions, is decided above.
      reconnectPeriod: 0,
      resubscribe: false,
    });
}

/** One connection to the broker, from its opening to its end. What it would tell after it was stopped is dropped. */
export const brokerConnection = fromCallback<BrokerCommand, BrokerAccess>(({input, sendBack, receive}) => {
  const tell = (event: BrokerEvent) => sendBack(event);
  let client: MqttClient | undefined;
  let isStopped = false;
  let wasOpen = false;

  const start = async () => {
    const connect = await open(input);
    if (isStopped) return;
    client = connect();
    client.on('error', () => tell({type: 'CLIENT_ERROR'}));
    client.on('connect', () => {
      wasOpen = true;
      tell({type: 'CLIENT_CONNECTED'});
    });
    client.on('close', () => tell({type: wasOpen ? 'CLIENT_DISCONNECT' : 'CLIENT_ERROR'}));
    client.on('message', (topic, payload) => tell({type: 'MESSAGE', data: {topic, data: payload.toString()}}));
  };
  start().catch(() => tell({type: 'CLIENT_ERROR'}));

  let unanswered = 0;
  let isComplete = true;
  const subscribe = (topics: string[]) => {
    unanswered++;
    const onAnswer = (failure?: Error | null) => {
      // A connection that ends fails them all.
      if (failure && client?.connected) userLog.record('MQTT', 'Topics refused');
      isComplete &&= !failure;
      unanswered--;
      if (unanswered === 0) tell({type: 'SUBSCRIBED', isComplete});
    };
    if (topics.length > 0) client?.subscribe(topics, {qos: 0}, onAnswer);
    else onAnswer();
  };
  receive(({type, data}) => {
    if (type === 'SUBSCRIBE') subscribe(data);
    else client?.unsubscribe(data);
  });

  return () => {
    isStopped = true;
    // Whoever isn't connected can't say good-bye.
    client?.end(!client.connected);
  };
});
