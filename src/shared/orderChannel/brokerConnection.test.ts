/*
 * Runs the real connection machine against an MQTT broker inside the test process, with only the
 * token actors replaced. The test subscribes before and after connecting, waits for the broker's
 * confirmations, and then publishes to see which topics get through.
 */
import {once} from 'node:events';
import {type AddressInfo, createServer} from 'node:net';
import Aedes from 'aedes';
import {createActor, fromCallback, fromPromise} from 'xstate';

import type {Session} from '@/services/api/state/apiToken';
import {until} from '@/testing/waiting';
import {mqtt} from './machine';

it('if the broker refuses one topic, messages of the others arrive, but `hasAllTopics` is false', async () => {
  const broker = new Aedes({
    // In Aedes, null in place of the subscription refuses this topic without an error, so the
    // client stays connected.
    authorizeSubscribe: (_client, subscription, done) =>
      done(null, subscription.topic === 'refused' ? null : subscription),
  });
  // Port 0 lets the system pick a free one, which is read once the server listens.
  const server = createServer(broker.handle).listen(0, '127.0.0.1');
  await once(server, 'listening');
  const {port} = server.address() as AddressInfo;
  const machine = createActor(
    mqtt.provide({
      actors: {
        tokenFeed: fromCallback(({sendBack}) => sendBack({type: 'SET_TOKEN', data: 'token'})),
        checkToken: fromPromise<Session>(async () => ({accessToken: 'token', expiresAt: 0})),
      },
    }),
    {input: {server: `mqtt://127.0.0.1:${port}`, keepAlive: 60}},
  ).start();
  const topics: string[] = [];
  machine.on('message', ({message}) => topics.push(message.topic));
  let confirmations = 0;
  // Counts only the reports of true, which also come after new topics.
  machine.on('connectivityChange', ({isConnected}) => void (confirmations += isConnected ? 1 : 0));
  const hasAllTopics = () => machine.getSnapshot().context.hasAllTopics;

  machine.send({type: 'SUBSCRIBE', data: 'refused'});
  machine.send({type: 'SUBSCRIBE', data: 'first'});
  machine.send({type: 'NETWORK_SWITCH', isConnected: true});
  await until(() => confirmations === 1);
  machine.send({type: 'SUBSCRIBE', data: 'later'});
  // The refusal was in the first round, and `hasAllTopics` must still be false after this one.
  await until(() => confirmations === 2);
  for (const topic of ['refused', 'first', 'later']) {
    broker.publish({topic, payload: '', cmd: 'publish', qos: 0, retain: false, dup: false}, () => {});
  }
  // 'refused' was published first, so if it got through, it would show up in the list.
  await until(() => topics.length === 2);
  expect([topics, hasAllTopics()]).toEqual([['first', 'later'], false]);

  machine.send({type: 'END'});
  await new Promise<void>(resolve => broker.close(resolve));
  server.close();
});
