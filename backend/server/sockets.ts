import type {IncomingMessage, Server} from 'node:http';
import type {Duplex} from 'node:stream';
import {createWebSocketStream, type WebSocket, WebSocketServer} from 'ws';
import {readUrl} from './call';

/** Called with new web sockets. */
interface Faces {
  mqtt(stream: Duplex, request: IncomingMessage): void;
  push(token: string, socket: WebSocket): void;
}

/** Accepts the web sockets "/mqtt" and "/push?token=…" on the HTTP port. */
export function listenForSockets(server: Server, faces: Faces) {
  const sockets = new WebSocketServer({noServer: true});

  server.on('upgrade', (request, socket, head) => {
    // Without this listener, a client that disconnects too early would end the process.
    socket.on('error', () => socket.destroy());
    const url = readUrl(request);
    const token = url?.searchParams.get('token');
    const isPush = url?.pathname === '/push' && token;
    if (url?.pathname !== '/mqtt' && !isPush) {
      socket.end('HTTP/1.1 404 Not Found\r\n\r\n');
      return;
    }
    sockets.handleUpgrade(request, socket, head, webSocket => {
      // An invalid frame only closes this socket.
      webSocket.on('error', () => webSocket.terminate());
      if (isPush) {
        faces.push(token, webSocket);
      } else {
        const stream = createWebSocketStream(webSocket);
        stream.on('error', () => stream.destroy());
        faces.mqtt(stream, request);
      }
    });
  });

  return {
    close() {
      for (const socket of sockets.clients) {
        socket.terminate();
      }
      sockets.close();
    },
  };
}
