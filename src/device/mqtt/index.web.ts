import {connect, type MqttClient} from 'mqtt';

import type {OpenMqtt} from './types';

/** Two pages with one client id would throw each other out for ever, so each is a device of its own while it is open. */
const pageId = crypto.randomUUID();

/** Milliseconds for the broker's answer. */
const PING_TIMEOUT = 5000;

/** A tablet that sleeps loses the line without a word. By itself the client would notice minutes later. */
function checkConnectionOnReturn(client: MqttClient) {
  let timer = 0;
  const stopTimer = () => clearTimeout(timer);
  const check = () => {
    if (document.hidden || !client.connected) return;
    stopTimer();
    timer = window.setTimeout(() => client.onKeepaliveTimeout(), PING_TIMEOUT);
    client.sendPing();
  };
  document.addEventListener('visibilitychange', check);
  client.on('packetreceive', stopTimer);
  client.once('close', () => {
    stopTimer();
    document.removeEventListener('visibilitychange', check);
  });
}

export const openMqtt: OpenMqtt = (server, options) => {
  const client = connect(server, {...options, clientId: `${options.clientId}-${pageId}`, clean: true});
  checkConnectionOnReturn(client);
  return client;
};
