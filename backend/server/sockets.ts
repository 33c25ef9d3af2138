import type {IncomingMessage, Server} from 'node:http';
import type {Duplex} from 'node:stream';
import {createWebSocketStream, type WebSocket, WebSocketServer} from 'ws';
import {readUrl} from './call';

interface Faces {
  mqtt(stream: Duplex, request: IncomingMessage): void;
  push(token: string, socket: WebSocket): void;
}

/** The web sockets of the HTTP port: "/mqtt" and "/push?token=…". */
export function listenForSockets(server: Server, faces: Faces) {
  const sockets = new WebSocketServer({noServer: true});

  server.on('upgrade', (request, socket, head) => {
    // A connection that breaks off before it is a web socket is nobody's problem.
    socket.on('error', () => socket.destroy());
    const url = readUrl(request);
    const token = url?.searchParams.get('token');
    const isPush = url?.pathname === '/push' && token;
    if (url?.pathname !== '/mqtt' && !isPush) {
      socket.end('HTTP/1.1 404 Not Found\r\n\r\n');
      return;
    }
    sockets.handleUpgrade(request, socket, head, webSocket => {
      // A broken frame closes this socket, which is all that has to happen.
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
