import {connect, type MqttClient} from 'mqtt';

import type {OpenMqtt} from './types';

/** Two pages with one client id would throw each other out for ever, so each is a device of its own while it is open. */
const page = crypto.randomUUID();

/** Milliseconds for the broker's answer. */
const PATIENCE = 5000;

/** A tablet that sleeps loses the line without a word. By itself the client would notice minutes later. */
function lookOnReturn(client: MqttClient) {
  let patience = 0;
  const stopWaiting = () => clearTimeout(patience);
  const look = () => {
    if (document.hidden || !client.connected) return;
    stopWaiting();
    patience = window.setTimeout(() => client.onKeepaliveTimeout(), PATIENCE);
    client.sendPing();
  };
  document.addEventListener('visibilitychange', look);
  client.on('packetreceive', stopWaiting);
  client.once('close', () => {
    stopWaiting();
    document.removeEventListener('visibilitychange', look);
  });
}

export const openMqtt: OpenMqtt = (server, options) => {
  const client = connect(server, {...options, clientId: `${options.clientId}-${page}`, clean: true});
  lookOnReturn(client);
  return client;
};
