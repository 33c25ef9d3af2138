import {connect, type TLSSocket} from 'node:tls';

import type {Phone} from '../phone';

type Headers = [string, string][];
type HttpRequest = {method: string; url: string; headers: Headers; data: {string?: string}; responseType: string};

/** The arguments of `Networking.sendRequest`. On iOS, the native module chooses the id of the request. */
type IosArguments = [request: HttpRequest, onId: (id: number) => void];
type AndroidArguments = [
  method: string,
  url: string,
  id: number,
  headers: Headers,
  data: HttpRequest['data'],
  responseType: string,
];

/** The native modules of the app's network: for `fetch`, for requests by axios, and for the order channel. */
export function network(phone: Phone) {
  async function fetchFromBackend(url: string, request: RequestInit) {
    try {
      // The bundle contains the address of the backend of `npm start`. Use the backend of this test instead.
      const response = await fetch(url.replace('http://localhost:4400/', phone.backendUrl), request);
      const content = Buffer.from(await response.arrayBuffer());
      return {url, status: response.status, _rawHeaders: [...response.headers], content};
    } catch (error) {
      if (phone.isOn) throw error;
      // A phone that is off never gets a response.
      return new Promise<never>(() => {});
    }
  }

  async function send(id: number, {method, url, headers, data, responseType}: HttpRequest) {
    const {status, _rawHeaders, content} = await fetchFromBackend(url, {method, headers, body: data.string});
    phone.emit('didReceiveNetworkResponse', [id, status, Object.fromEntries(_rawHeaders), url]);
    phone.emit('didReceiveNetworkData', [id, content.toString(responseType === 'text' ? 'utf8' : 'base64')]);
    phone.emit('didCompleteNetworkResponse', [id]);
  }

  class NativeResponse {
    status = 0;
    url = '';
    _rawHeaders: Headers = [];
    content = Buffer.of();
    addListener() {}
    removeAllListeners() {}
    async text() {
      return this.content.toString();
    }
  }
  class NativeRequest {
    constructor(private readonly response: NativeResponse) {}
    async start(url: string, request: RequestInit, body: Uint8Array | null) {
      Object.assign(this.response, await fetchFromBackend(url, {...request, body: body && Buffer.from(body)}));
    }
    cancel() {}
  }

  let lastId = 0;
  const sockets = new Map<number, TLSSocket>();
  return {
    ExpoFetchModule: {NativeRequest, NativeResponse},
    Networking: {
      sendRequest(...args: IosArguments | AndroidArguments) {
        if (args.length === 2) {
          const [request, onId] = args;
          onId(++lastId);
          void send(lastId, request);
        } else {
          const [method, url, id, headers, data, responseType] = args;
          void send(id, {method, url, headers, data, responseType});
        }
      },
    },
    TcpSockets: {
      connect(id: number, host: string, port: number) {
        const socket = connect({host, port, rejectUnauthorized: false});
        sockets.set(id, socket);
        socket.on('secureConnect', () => phone.emit('connect', {id, connection: {}}));
        socket.on('data', data => phone.emit('data', {id, data: data.toString('base64')}));
        socket.on('error', error => phone.emit('error', {id, error: error.message}));
      },
      write: (id: number, data: string, msgId: number) =>
        void sockets.get(id)?.write(data, 'base64', () => phone.emit('written', {id, msgId})),
    },
  };
}
