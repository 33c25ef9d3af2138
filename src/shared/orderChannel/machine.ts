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
  /** Topic filters, without duplicates. They stay after a lost connection and after a sign-out. */
  subscriptions: string[];
  /** The broker has confirmed all subscriptions. */
  hasAllTopics: boolean;
  /** Attempts since the last connection. */
  retryCount: number;
  /** There is no network, or the last connection was lost or couldn't be opened: orders come late. */
  isLost: boolean;
  token: string | undefined;
};

type Event =
  | BrokerEvent
  | {type: 'SET_TOKEN'; data: string | undefined}
  | {type: 'CONNECT' | 'END'}
  | {type: 'SUBSCRIBE' | 'UNSUBSCRIBE'; data: string}
  /** `isConnected`: null while the device doesn't know yet. That counts as no network. */
  | {type: 'NETWORK_SWITCH'; isConnected: boolean | null};

type Emitted = {type: 'message'; message: MqttMessage} | {type: 'connectivityChange'; isConnected: boolean};

/** The pause before an attempt grows by this time with each failed attempt, up to `MAX_ADDED_PAUSE_MS`. */
const PAUSE_STEP_MS = 1500;
const MAX_ADDED_PAUSE_MS = 15000;

/** Sends the access token when it changes: at a sign-in, a refresh and a sign-out. */
const tokenFeed = fromCallback(({sendBack}) => {
  const store = getStore();
  let lastToken: string | undefined;
  const sendIfChanged = () => {
    const token = selectAccessToken(store.getState()) || undefined;
    if (token === lastToken) return;
    lastToken = token;
    sendBack({type: 'SET_TOKEN', data: token});
  };
  sendIfChanged();
  return store.subscribe(sendIfChanged);
});

/** Leaves the state when the device loses its network. */
const leaveIfNoInternet = {guard: 'hasNoInternet', target: 'noInternet'} as const;

const log = (params: string) => ({type: 'log', params}) as const;

/**
 * The state machine of the order channel. Keeps one connection to the broker while there is a session and a network.
 * - The usual path: `initial`, `connecting` (refreshes the token, then connects), `connected` (subscribes).
 * - After a failure: `disconnected`, then `connecting` again. The pause grows with each failed attempt.
 * - Without a connection: `noToken`, `noInternet` and `stopped`.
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
    reportLoss: enqueueActions(({enqueue}) => {
      enqueue.assign({isLost: true});
      enqueue.emit({type: 'connectivityChange', isConnected: false});
    }),
    /** Adds a topic to `subscriptions`. */
    setSubscriptions: assign(({context, event}) =>
      event.type === 'SUBSCRIBE' ? {subscriptions: [...new Set([...context.subscriptions, event.data])]} : {},
    ),
    /** Removes a topic from `subscriptions`. */
    setUnsubscriptions: assign(({context, event}) =>
      event.type === 'UNSUBSCRIBE' ? {subscriptions: context.subscriptions.filter(kept => kept !== event.data)} : {},
    ),
  },
  delays: {
    // The MQTT client has a timeout of its own, but Android stops that timer when the screen is off.
    attemptTimeout: 40_000,
    confirmationTimeout: 5000,
    pauseBeforeAttempt: ({context}) =>
      1000 + Math.min(context.retryCount * PAUSE_STEP_MS, MAX_ADDED_PAUSE_MS) + Math.floor(Math.random() * 1000),
  },
}).createMachine({
  id: 'mqtt',
  context: ({input}) => ({
    ...input,
    subscriptions: [],
    hasAllTopics: false,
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
    /** Waits for the first report about the network, which comes at once. */
    initial: {
      on: {
        NETWORK_SWITCH: [leaveIfNoInternet, {guard: 'hasNoToken', target: 'noToken'}, {target: 'connecting'}],
      },
    },
    connecting: {
      // Close the old connection first. Two with the same client id would close each other again and again.
      entry: ['disconnect', log('Connecting'), assign({retryCount: ({context}) => context.retryCount + 1})],
      always: {guard: 'hasNoToken', target: 'noToken'},
      on: {
        // Ignore this, since an attempt is under way. Without this line, the attempt would start again.
        CONNECT: {},
        NETWORK_SWITCH: leaveIfNoInternet,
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
          after: {attemptTimeout: '#mqtt.disconnected'},
        },
      },
    },
    connected: {
      entry: [
        log('Connected'),
        assign({hasAllTopics: false}),
        sendTo('connection', ({context}) => ({type: 'SUBSCRIBE', data: context.subscriptions})),
      ],
      exit: emit({type: 'connectivityChange', isConnected: false}),
      always: {guard: 'hasNoToken', target: 'noToken'},
      on: {
        CLIENT_DISCONNECT: 'disconnected',
        CLIENT_ERROR: 'disconnected',
        NETWORK_SWITCH: leaveIfNoInternet,
        // Also comes after topics that are added later. Then the machine enters `ready` again, and reports a connection
        // again, so that the app searches for events of these topics that it has missed.
        SUBSCRIBED: {target: '.ready', actions: assign({hasAllTopics: ({event}) => event.hasAllTopics})},
        SUBSCRIBE: [
          {guard: 'isSubscribedAlready'},
          {
            actions: [
              'setSubscriptions',
              assign({hasAllTopics: false}),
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
        /** Waits until the broker has responded to the topics, but for 5 seconds at most. Ignores CONNECT meanwhile. */
        subscribing: {on: {CONNECT: {}}, after: {confirmationTimeout: 'ready'}},
        /** Only now the app counts as connected, maybe without some of the topics: see `hasAllTopics`. */
        ready: {
          entry: [assign({retryCount: 0, isLost: false}), emit({type: 'connectivityChange', isConnected: true})],
        },
      },
    },
    disconnected: {
      entry: [log('Disconnected'), 'disconnect', 'reportLoss'],
      after: {pauseBeforeAttempt: 'connecting'},
      always: {guard: 'hasNoToken', target: 'noToken'},
      on: {NETWORK_SWITCH: leaveIfNoInternet},
    },
    noToken: {
      entry: [log('No token'), 'disconnect', assign({isLost: false})],
      always: {guard: 'hasToken', target: 'connecting'},
      on: {NETWORK_SWITCH: leaveIfNoInternet},
    },
    noInternet: {
      entry: [log('Internet disconnected'), 'disconnect', 'reportLoss'],
      on: {
        NETWORK_SWITCH: [{guard: 'hasNoInternet'}, {guard: 'hasNoToken', target: 'noToken'}, {target: 'connecting'}],
      },
    },
    /** Stays closed until CONNECT. */
    stopped: {entry: [log('Stopped'), 'disconnect', assign({isLost: false})]},
  },
});
