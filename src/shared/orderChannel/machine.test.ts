import {type Actor, createActor, fromCallback, fromPromise, SimulatedClock} from 'xstate';

import type {Session} from '@/services/api/state/apiToken';

import type {BrokerAccess, BrokerCommand} from './brokerConnection';
import {type Broker, mqtt} from './machine';

const clock = new SimulatedClock();
const commands: BrokerCommand[] = [];
let open = 0;

let running: Actor<typeof mqtt> | undefined;
afterEach(() => running?.stop());

/** Starts the machine with fakes for the session, the broker and the network. */
function start() {
  commands.length = 0;
  const machine = createActor(
    mqtt.provide({
      actors: {
        tokenFeed: fromCallback(() => {}),
        checkToken: fromPromise<Session>(async () => ({accessToken: 'token', expiresAt: 0})),
        brokerConnection: fromCallback<BrokerCommand, BrokerAccess>(({receive}) => {
          open++;
          receive(command => commands.push(command));
          return () => void open--;
        }),
      },
    }),
    {input: {server: 'mqtts://broker', keepAlive: 60} satisfies Broker, clock},
  ).start();
  running = machine;
  const isIn = (state: 'connecting' | 'connected' | 'disconnected' | 'noToken' | 'noInternet' | 'stopped') =>
    machine.getSnapshot().matches(state);
  const fail = async () => {
    await opened();
    machine.send({type: 'CLIENT_ERROR'});
  };
  const opened = async () => {
    while (!machine.getSnapshot().matches({connecting: 'connectMqtt'})) await Promise.resolve();
  };
  const connect = async () => {
    await opened();
    machine.send({type: 'CLIENT_CONNECTED'});
    machine.send({type: 'SUBSCRIBED', hasAllTopics: true});
  };
  return {machine, isIn, opened, fail, connect};
}

function signedIn() {
  const started = start();
  started.machine.send({type: 'SET_TOKEN', data: 'token'});
  started.machine.send({type: 'NETWORK_SWITCH', isConnected: true});
  return started;
}

/** Expects the next attempt after this time, or up to a second later, since the pause has a random part. */
function expectRetryAfter(milliseconds: number, {isIn}: ReturnType<typeof start>) {
  clock.increment(milliseconds - 1);
  expect(isIn('disconnected')).toBe(true);
  clock.increment(1000);
  expect(isIn('connecting')).toBe(true);
}

it('each failure makes the next pause longer, up to a limit, and a connection resets the pause', async () => {
  const started = signedIn();
  for (const wait of [2500, 4000, 5500, 7000, 8500, 10000, 11500, 13000, 14500, 16000, 16000]) {
    await started.fail();
    expectRetryAfter(wait, started);
  }
  const isLost = () => started.machine.getSnapshot().context.isLost;
  expect(isLost()).toBe(true);
  await started.connect();
  expect(isLost()).toBe(false);
  started.machine.send({type: 'CLIENT_DISCONNECT'});
  expect([open, isLost()]).toEqual([0, true]);
  expectRetryAfter(1000, started);
});

it('an attempt without a response from the broker ends after 40 seconds', async () => {
  const {isIn, opened} = signedIn();
  await opened();
  clock.increment(39_999);
  expect(isIn('connecting')).toBe(true);
  clock.increment(1);
  expect([isIn('disconnected'), open]).toEqual([true, 0]);
});

it('each new connection subscribes to all topics once, and later subscriptions are sent immediately', async () => {
  const {machine, connect, isIn} = signedIn();
  for (const data of ['a', 'b', 'a', 'c']) machine.send({type: 'SUBSCRIBE', data});
  machine.send({type: 'UNSUBSCRIBE', data: 'c'});
  await connect();
  machine.send({type: 'SUBSCRIBE', data: 'd'});
  machine.send({type: 'UNSUBSCRIBE', data: 'a'});
  machine.send({type: 'CONNECT'});
  expect(isIn('connecting')).toBe(true);
  await connect();
  expect(open).toBe(1);
  expect(commands).toEqual([
    {type: 'SUBSCRIBE', data: ['a', 'b']},
    {type: 'SUBSCRIBE', data: ['d']},
    {type: 'UNSUBSCRIBE', data: ['a']},
    {type: 'SUBSCRIBE', data: ['b', 'd']},
  ]);
});

it('the channel is connected once the broker has confirmed the topics, also after later subscriptions', async () => {
  const {machine, opened} = signedIn();
  const reported: boolean[] = [];
  machine.on('connectivityChange', ({isConnected}) => reported.push(isConnected));
  const subscribe = (data: string) => machine.send({type: 'SUBSCRIBE', data});
  subscribe('a');
  await opened();
  machine.send({type: 'CLIENT_CONNECTED'});
  // CONNECT changes nothing while the broker is confirming the topics.
  machine.send({type: 'CONNECT'});
  subscribe('b');
  expect([reported, commands.length]).toEqual([[], 2]);
  machine.send({type: 'SUBSCRIBED', hasAllTopics: true});
  expect(reported).toEqual([true]);
  subscribe('c');
  expect(machine.getSnapshot().context.hasAllTopics).toBe(false);
  machine.send({type: 'SUBSCRIBED', hasAllTopics: true});
  expect(reported).toEqual([true, true]);
  // A repeated subscription sends nothing: otherwise, a listener that subscribes at each report would never end.
  subscribe('c');
  expect(commands).toHaveLength(3);
});

it('disconnects before a confirmation lengthen the pause, and 5 seconds without one count as connected', async () => {
  const started = signedIn();
  const {machine, opened} = started;
  const isConnected = () => machine.getSnapshot().matches({connected: 'ready'});
  for (const wait of [2500, 4000]) {
    await opened();
    machine.send({type: 'CLIENT_CONNECTED'});
    machine.send({type: 'CLIENT_DISCONNECT'});
    expectRetryAfter(wait, started);
  }
  await opened();
  machine.send({type: 'CLIENT_CONNECTED'});
  clock.increment(4999);
  expect(isConnected()).toBe(false);
  clock.increment(1);
  expect([isConnected(), machine.getSnapshot().context.hasAllTopics]).toEqual([true, false]);
});

it('the machine connects only while there is a session and a network', async () => {
  const {machine, connect, isIn} = start();
  machine.send({type: 'NETWORK_SWITCH', isConnected: null});
  expect(isIn('noInternet')).toBe(true);
  machine.send({type: 'NETWORK_SWITCH', isConnected: true});
  expect(isIn('noToken')).toBe(true);
  machine.send({type: 'SET_TOKEN', data: 'token'});
  await connect();

  machine.send({type: 'SET_TOKEN', data: 'newer'});
  expect([isIn('connected'), open]).toEqual([true, 1]);
  machine.send({type: 'SET_TOKEN', data: undefined});
  expect([isIn('noToken'), open]).toEqual([true, 0]);

  machine.send({type: 'SET_TOKEN', data: 'token'});
  await connect();
  machine.send({type: 'END'});
  machine.send({type: 'NETWORK_SWITCH', isConnected: true});
  machine.send({type: 'SET_TOKEN', data: 'newer'});
  expect([isIn('stopped'), open]).toEqual([true, 0]);
  machine.send({type: 'CONNECT'});
  expect(isIn('connecting')).toBe(true);
});
