import {connect, type MqttClient} from 'mqtt';

import type {OpenMqtt} from './types';

/**
 * Makes the client id of each open page unique. The broker disconnects an older client with the same id, so two pages
 * would disconnect each other for ever.
 */
const pageId = crypto.randomUUID();

/** Milliseconds in which the broker must respond to a ping. */
const PING_TIMEOUT = 5000;

/**
 * Sends a ping when the user comes back to the page. A sleeping tablet loses its connection without any event, which
 * the client would notice only minutes later.
 */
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
