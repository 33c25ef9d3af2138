import {type Actor, createActor} from 'xstate';
import {tellLineBack} from '@/base/useRetryOnReconnect';
import {getNetinfoInternetReachable} from '@/config/flags';
import {backgroundTimer} from '@/device/backgroundTimer';
import {reachability} from '@/device/reachability';
import type {MqttMessage} from '@/features/orders/alerts/parseMqttMessage';
import {getStore} from '@/store/current';
import {type Broker, mqtt} from './machine';

/** The order channel of this process. It connects by itself while there is a session and a network. */
export class Client {
  private readonly machine: Actor<typeof mqtt>;

  constructor(broker: Broker) {
    this.machine = createActor(mqtt, {
      input: broker,
      // Waiting for the next attempt goes on in the background.
      clock: {
        setTimeout: (run: () => void, milliseconds) => backgroundTimer.setTimeout(run, milliseconds),
        clearTimeout: id => backgroundTimer.clearTimeout(id),
      },
    }).start();
    this.onConnectivityChange(isConnected => isConnected && tellLineBack());
    reachability.watch(({isConnected, isInternetReachable}) => {
      // The flags may come after this client.
      const isThere = getNetinfoInternetReachable() ? isInternetReachable : isConnected;
      this.machine.send({type: 'NETWORK_SWITCH', isConnected: isThere});
    });
  }

  connect = () => this.machine.send({type: 'CONNECT'});

  /** Only `connect` brings it back. */
  end = () => this.machine.send({type: 'END'});

  /** Holds for this connection and all that follow. */
  subscribe = (topicFilter: string) => this.machine.send({type: 'SUBSCRIBE', data: topicFilter});

  unsubscribe = (topicFilter: string) => this.machine.send({type: 'UNSUBSCRIBE', data: topicFilter});

  /** From when the broker knows the topics: what came before was never told. */
  isConnected = () => this.machine.getSnapshot().matches({connected: 'there'});

  /** Not while the broker refuses a topic, or hasn't confirmed it yet. */
  tellsAll = () => this.isConnected() && this.machine.getSnapshot().context.isSubscribed;

  /** Not while it has been ended, nor before the first attempt has failed. */
  isLost = () => this.machine.getSnapshot().context.isLost;

  /** Returns what ends it, like `onConnectivityChange`. */
  onMessage(listener: (message: MqttMessage) => void) {
    const subscription = this.machine.on('message', ({message}) => listener(message));
    return () => subscription.unsubscribe();
  }

  /** Tells once more that it is connected when the broker has confirmed further topics. */
  onConnectivityChange(listener: (isConnected: boolean) => void) {
    const subscription = this.machine.on('connectivityChange', ({isConnected}) => listener(isConnected));
    return () => subscription.unsubscribe();
  }
}

const KEEP_ALIVE = 60;

let client: Client | undefined;

/** One connection, whoever listens. Ask when the app is ready: it keeps to the broker of the first call. */
export function getClientSingleton(): Client {
  if (!client) {
    const {mqttServer = '', mqttKeepAlive = KEEP_ALIVE} = getStore().getState().config.value?.omxConfig ?? {};
    client = new Client({server: mqttServer, keepAlive: mqttKeepAlive});
  }
  return client;
}
