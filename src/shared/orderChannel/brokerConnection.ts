import type {MqttClient} from 'mqtt';
import {fromCallback} from 'xstate';

import {userLog} from '@/base/userLog';
import {facts} from '@/device/facts';

import type {MqttMessage} from '@/features/orders/alerts/parseMqttMessage';

export type BrokerAccess = {server: string; keepAlive: number; token: string};

/** `data`: the topics. */
export type BrokerCommand = {type: 'SUBSCRIBE' | 'UNSUBSCRIBE'; data: string[]};

/** The events of a connection. They contain no error objects, since these quote the access token. */
export type BrokerEvent =
  | {type: 'CLIENT_CONNECTED'}
  | {type: 'CLIENT_DISCONNECT'}
  | {type: 'CLIENT_ERROR'}
  /**
   * The broker has responded to all requests for topics. `hasAllTopics`: false if the broker has refused any topic
   * since the connection opened.
   */
  | {type: 'SUBSCRIBED'; hasAllTopics: boolean}
  | {type: 'MESSAGE'; data: MqttMessage};

/** Loads the MQTT library, and returns a function that opens the connection. */
async function prepareConnection({server, keepAlive, token}: BrokerAccess) {
  // The library has a third of a megabyte, and the sign-in screen doesn't need it.
  const [{openMqtt}, id] = await Promise.all([import('@/device/mqtt'), facts.uniqueId()]);
  const clientId = `${facts.appId}-${id}`;
  return () =>
    openMqtt(server, {
      clientId,
      username: `omx?token=${encodeURIComponent(token)}`,
      clean: false,
      keepalive: keepAlive,
      ALPNProtocols: ['mqtt'],
      // `machine.ts` reconnects and subscribes again.
      reconnectPeriod: 0,
      resubscribe: false,
    });
}

/** An actor that opens one connection to the broker, and closes it when the actor is stopped. */
export const brokerConnection = fromCallback<BrokerCommand, BrokerAccess>(({input, sendBack, receive}) => {
  const send = (event: BrokerEvent) => sendBack(event);
  let client: MqttClient | undefined;
  let isStopped = false;
  let wasOpen = false;

  const start = async () => {
    const connect = await prepareConnection(input);
    if (isStopped) return;
    client = connect();
    client.on('error', () => send({type: 'CLIENT_ERROR'}));
    client.on('connect', () => {
      wasOpen = true;
      send({type: 'CLIENT_CONNECTED'});
    });
    client.on('close', () => send({type: wasOpen ? 'CLIENT_DISCONNECT' : 'CLIENT_ERROR'}));
    client.on('message', (topic, payload) => send({type: 'MESSAGE', data: {topic, data: payload.toString()}}));
  };
  start().catch(() => send({type: 'CLIENT_ERROR'}));

  let pendingRequests = 0;
  let hasAllTopics = true;
  /** Requests the topics. Sends SUBSCRIBED when no request is pending any more. */
  const subscribe = (topics: string[]) => {
    pendingRequests++;
    const onResponse = (failure?: Error | null) => {
      // When a connection closes, all its pending requests fail, too.
      if (failure && client?.connected) userLog.record('MQTT', 'Topics refused');
      if (failure) hasAllTopics = false;
      pendingRequests--;
      if (pendingRequests === 0) send({type: 'SUBSCRIBED', hasAllTopics});
    };
    if (topics.length > 0) {
      client?.subscribe(topics, {qos: 0}, onResponse);
    } else {
      // Without topics there is no request, but the machine still waits for SUBSCRIBED.
      onResponse();
    }
  };
  receive(({type, data}) => {
    if (type === 'SUBSCRIBE') subscribe(data);
    else client?.unsubscribe(data);
  });

  return () => {
    isStopped = true;
    // Without a connection, force the end: the client would wait to send its goodbye.
    client?.end(!client.connected);
  };
});
