/*
 * Puts a TLS listener in front of the MQTT broker: each decrypted connection goes straight to
 * `broker.accept`, and the open ones are remembered so that `stop` can end them.
 */
import {createServer, type TLSSocket} from 'node:tls';
import type {Broker} from '../faces/mqtt';
import {listen} from './listen';

/** Opens the MQTT broker's TLS port, for phones. Clients must be told to trust its certificate, which is always new. */
export async function listenWithTls(
  port: number,
  host: string,
  publicHost: string,
  broker: Broker,
  log: (line: string) => void,
) {
  const {generate} = await import('selfsigned');
  const {private: key, cert} = await generate([{name: 'commonName', value: publicHost}], {keyType: 'ec'});

  const open = new Set<TLSSocket>();
  const server = createServer({key, cert, ALPNProtocols: ['mqtt']}, socket => {
    open.add(socket);
    socket.on('close', () => open.delete(socket));
    socket.on('error', () => socket.destroy());
    broker.accept(socket);
  });
  server.on('tlsClientError', error => log(`MQTT over TLS: ${error.message.trim()}`));

  return {
    port: await listen(server, port, host),
    stop() {
      // `server.close` calls back only after all connections have ended, so a phone that stays
      // connected would keep `stop` waiting.
      for (const socket of open) {
        socket.destroy();
      }
      return new Promise(resolve => server.close(resolve));
    },
  };
}
