import type {IClientOptions, MqttClient} from 'mqtt';

/**
 * Creates an MQTT client that connects to the broker. It reconnects only if `options.reconnectPeriod` says so.
 * Browsers and the local backend use web sockets (ws://, wss://), phones TLS.
 */
export type OpenMqtt = (server: string, options: IClientOptions) => MqttClient;
