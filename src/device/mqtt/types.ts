import type {IClientOptions, MqttClient} from 'mqtt';

/**
 * Opens a connection to the broker. It connects by itself, once; what follows a break is the caller's affair.
 * A browser and a local backend speak MQTT over a web socket (ws://, wss://), phones over TLS.
 */
export type OpenMqtt = (server: string, options: IClientOptions) => MqttClient;
