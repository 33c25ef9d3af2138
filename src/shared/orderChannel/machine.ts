import {
  assign,
  emit,
  enqueueActions,
  fromCallback,
  fromPromise,
  raise,
  sendTo,
  setup,
  spawnChild,
  stopChild,
} from 'xstate';

import {userLog} from '@/base/userLog';
import type {MqttMessage} from '@/features/orders/alerts/parseMqttMessage';
import {actionsApiToken} from '@/services/api/operations/apiToken';
import {selectAccessToken} from '@/services/api/state/apiToken';
import {getStore} from '@/store/current';
import {type BrokerEvent, brokerConnection} from './brokerConnection';

export type Broker = {server: string; keepAlive: number};

type Context = Broker & {
  /** Topic filters, without duplicates. They outlive connections and sessions. */
  subscriptions: string[];
  /** The broker has confirmed them all. */
  isSubscribed: boolean;
  /** Attempts since the last connection. */
  retryCount: number;
  /** It should be there and isn't. Orders come late, if at all. */
  isLost: boolean;
  token: string | undefined;
};

type Event =
  | BrokerEvent
  | {type: 'SET_TOKEN'; data: string | undefined}
  | {type: 'CONNECT' | 'END'}
  | {type: 'SUBSCRIBE' | 'UNSUBSCRIBE'; data: string}
  /** Null while the device doesn't know, which counts as no network. */
  | {type: 'NETWORK_SWITCH'; isConnected: boolean | null};

type Emitted = {type: 'message'; message: MqttMessage} | {type: 'connectivityChange'; isConnected: boolean};

const STEP = 1500;
const LONGEST_STEPS = 15000;

/** Tells the access token whenever it changes: at sign-in, at every refresh, at sign-out. */
const tokenFeed = fromCallback(({sendBack}) => {
  const store = getStore();
  let last: string | undefined;
  const tell = () => {
    const data = selectAccessToken(store.getState()) || undefined;
    if (data === last) return;
    last = data;
    sendBack({type: 'SET_TOKEN', data});
  };
  tell();
  return store.subscribe(tell);
});

const log = (params: string) => ({type: 'log', params}) as const;

/**
 * Keeps one connection to the order channel for as long as there is a session and a network. It never gives up: after a
 * failure it waits a little longer each time.
 */
export const mqtt = setup({
  types: {context: {} as Context, events: {} as Event, emitted: {} as Emitted, input: {} as Broker},
  actors: {
    tokenFeed,
    brokerConnection,
    checkToken: fromPromise(() => getStore().dispatch(actionsApiToken.getAndCheckUpdateRefreshToken())),
  },
  guards: {
    hasNoInternet: ({event}) => event.type === 'NETWORK_SWITCH' && event.isConnected !== true,
    hasToken: ({context}) => Boolean(context.token),
    hasNoToken: ({context}) => !context.token,
    isSubscribedAlready: ({context, event}) => event.type === 'SUBSCRIBE' && context.subscriptions.includes(event.data),
  },
  actions: {
    log: (_, text: string) => userLog.record('MQTT', text),
    disconnect: stopChild('connection'),
    tellLoss: enqueueActions(({enqueue}) => {
      enqueue.assign({isLost: true});
      enqueue.emit({type: 'connectivityChange', isConnected: false});
    }),
    setSubscriptions: assign(({context, event}) =>
      event.type === 'SUBSCRIBE' ? {subscriptions: [...new Set([...context.subscriptions, event.data])]} : {},
    ),
    setUnsubscriptions: assign(({context, event}) =>
      event.type === 'UNSUBSCRIBE' ? {subscriptions: context.subscriptions.filter(kept => kept !== event.data)} : {},
    ),
  },
  delays: {
    // The client has a limit of its own, whose timer Android stops with the screen.
    attempt: 40_000,
    confirmation: 5000,
    reconnect: ({context}) =>
      1000 + Math.min(context.retryCount * STEP, LONGEST_STEPS) + Math.floor(Math.random() * 1000),
  },
}).createMachine({
  id: 'mqtt',
  context: ({input}) => ({
    ...input,
    subscriptions: [],
    isSubscribed: false,
    retryCount: 0,
    isLost: false,
    token: undefined,
  }),
  invoke: {src: 'tokenFeed'},
  initial: 'initial',
  on: {
    END: '.stopped',
    CONNECT: '.connecting',
    CLIENT_ERROR: {actions: log('Error')},
    SET_TOKEN: {actions: assign({token: ({event}) => event.data})},
    SUBSCRIBE: {actions: 'setSubscriptions'},
    UNSUBSCRIBE: {actions: 'setUnsubscriptions'},
    MESSAGE: {actions: emit(({event}) => ({type: 'message', message: event.data}))},
  },
  states: {
    /** The first report of the network comes at once. */
    initial: {
      on: {
        NETWORK_SWITCH: [
          {guard: 'hasNoInternet', target: 'noInternet'},
          {guard: 'hasNoToken', target: 'noToken'},
          {target: 'connecting'},
        ],
      },
    },
    connecting: {
      // Two connections under one client id would throw each other out for ever.
      entry: ['disconnect', log('Connecting'), assign({retryCount: ({context}) => context.retryCount + 1})],
      always: {guard: 'hasNoToken', target: 'noToken'},
      on: {
        CONNECT: {},
        NETWORK_SWITCH: {guard: 'hasNoInternet', target: 'noInternet'},
        CLIENT_CONNECTED: 'connected',
        CLIENT_ERROR: 'disconnected',
      },
      initial: 'refreshToken',
      states: {
        refreshToken: {
          invoke: {
            src: 'checkToken',
            onDone: {target: 'connectMqtt', actions: assign({token: ({event}) => event.output.accessToken})},
            onError: {actions: [log('connecting.refreshToken.onError'), raise({type: 'CLIENT_ERROR'})]},
          },
        },
        connectMqtt: {
          entry: spawnChild('brokerConnection', {
            id: 'connection',
            input: ({context: {server, keepAlive, token = ''}}) => ({server, keepAlive, token}),
          }),
          after: {attempt: '#mqtt.disconnected'},
        },
      },
    },
    connected: {
      entry: [
        log('Connected'),
        assign({isSubscribed: false}),
        sendTo('connection', ({context}) => ({type: 'SUBSCRIBE', data: context.subscriptions})),
      ],
      exit: emit({type: 'connectivityChange', isConnected: false}),
      always: {guard: 'hasNoToken', target: 'noToken'},
      on: {
        CLIENT_DISCONNECT: 'disconnected',
        CLIENT_ERROR: 'disconnected',
        NETWORK_SWITCH: {guard: 'hasNoInternet', target: 'noInternet'},
        // Also for topics that came later: what was told between is missed, too.
        SUBSCRIBED: {target: '.there', actions: assign({isSubscribed: ({event}) => event.isComplete})},
        SUBSCRIBE: [
          {guard: 'isSubscribedAlready'},
          {
            actions: [
              'setSubscriptions',
              assign({isSubscribed: false}),
              sendTo('connection', ({event}) => ({...event, data: [event.data]})),
            ],
          },
        ],
        UNSUBSCRIBE: {
          actions: ['setUnsubscriptions', sendTo('connection', ({event}) => ({...event, data: [event.data]}))],
        },
      },
      initial: 'subscribing',
      states: {
        /** The broker tells nothing yet. Without its answer the channel counts as there all the same. */
        subscribing: {on: {CONNECT: {}}, after: {confirmation: 'there'}},
        there: {
          entry: [assign({retryCount: 0, isLost: false}), emit({type: 'connectivityChange', isConnected: true})],
        },
      },
    },
    disconnected: {
      entry: [log('Disconnected'), 'disconnect', 'tellLoss'],
      after: {reconnect: 'connecting'},
      always: {guard: 'hasNoToken', target: 'noToken'},
      on: {NETWORK_SWITCH: {guard: 'hasNoInternet', target: 'noInternet'}},
    },
    noToken: {
      entry: [log('No token'), 'disconnect', assign({isLost: false})],
      always: {guard: 'hasToken', target: 'connecting'},
      on: {NETWORK_SWITCH: {guard: 'hasNoInternet', target: 'noInternet'}},
    },
    noInternet: {
      entry: [log('Internet disconnected'), 'disconnect', 'tellLoss'],
      on: {
        NETWORK_SWITCH: [{guard: 'hasNoInternet'}, {guard: 'hasNoToken', target: 'noToken'}, {target: 'connecting'}],
      },
    },
    /** Only CONNECT leads out. */
    stopped: {entry: [log('Stopped'), 'disconnect', assign({isLost: false})]},
  },
});
