import {type Actor, createActor} from 'xstate';
import {reportReconnect} from '@/base/useRetryOnReconnect';
import {getNetinfoInternetReachable} from '@/config/flags';
import {backgroundTimer} from '@/device/backgroundTimer';
import {reachability} from '@/device/reachability';
import type {MqttMessage} from '@/features/orders/alerts/parseMqttMessage';
import {getStore} from '@/store/current';
import {type Broker, mqtt} from './machine';

/** The order channel: an MQTT connection for the events of orders, open while there is a session and a network. */
export class Client {
  private readonly machine: Actor<typeof mqtt>;

  constructor(broker: Broker) {
    this.machine = createActor(mqtt, {
      input: broker,
      // These timers also run while the app is in the background, so that the channel reconnects there.
      clock: {
        setTimeout: (run: () => void, milliseconds) => backgroundTimer.setTimeout(run, milliseconds),
        clearTimeout: id => backgroundTimer.clearTimeout(id),
      },
    }).start();
    this.onConnectivityChange(isConnected => isConnected && reportReconnect());
    reachability.watch(({isConnected, isInternetReachable}) => {
      // Read the flag each time: the flags may load after this client is created.
      const isOnline = getNetinfoInternetReachable() ? isInternetReachable : isConnected;
      this.machine.send({type: 'NETWORK_SWITCH', isConnected: isOnline});
    });
  }

  connect = () => this.machine.send({type: 'CONNECT'});

  /** Closes the connection until `connect` is called. */
  end = () => this.machine.send({type: 'END'});

  /** Subscribes to the topics in this connection, and again after each reconnect. */
  subscribe = (topicFilter: string) => this.machine.send({type: 'SUBSCRIBE', data: topicFilter});

  unsubscribe = (topicFilter: string) => this.machine.send({type: 'UNSUBSCRIBE', data: topicFilter});

  /**
   * True if there is a connection, and the broker has responded to the topics or has had 5 seconds to do so. Before
   * that, events may get lost.
   */
  isConnected = () => this.machine.getSnapshot().matches({connected: 'ready'});

  /** True if the broker has confirmed all topics, and refused none. Otherwise the events of some shops are missing. */
  hasAllTopics = () => this.isConnected() && this.machine.getSnapshot().context.hasAllTopics;

  /** True if there is no network, or if the last connection was lost or couldn't be opened. */
  isLost = () => this.machine.getSnapshot().context.isLost;

  /** Returns a function that unsubscribes the listener. */
  onMessage(listener: (message: MqttMessage) => void) {
    const subscription = this.machine.on('message', ({message}) => listener(message));
    return () => subscription.unsubscribe();
  }

  /**
   * Calls the listener when `isConnected` changes. Also calls it with false after each failed attempt, and with true
   * when the broker has responded to new topics. Returns a function that unsubscribes the listener.
   */
  onConnectivityChange(listener: (isConnected: boolean) => void) {
    const subscription = this.machine.on('connectivityChange', ({isConnected}) => listener(isConnected));
    return () => subscription.unsubscribe();
  }
}

/** The time between the messages that keep the connection open. */
const KEEP_ALIVE_SECONDS = 60;

let client: Client | undefined;

/**
 * Returns the order channel, and creates it at the first call. Wait for `storeAppReady` before: the broker's address
 * comes from the server's configuration, and isn't read again.
 */
export function getClientSingleton(): Client {
  if (!client) {
    const {mqttServer = '', mqttKeepAlive = KEEP_ALIVE_SECONDS} = getStore().getState().config.value?.omxConfig ?? {};
    client = new Client({server: mqttServer, keepAlive: mqttKeepAlive});
  }
  return client;
}
