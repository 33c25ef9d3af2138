import {Duplex} from 'readable-stream';

/** A TCP socket on phones. The MQTT client can't use it directly, since the client needs a Node stream. */
export type Socket = {
  on(event: 'connect' | 'close', listener: () => void): unknown;
  on(event: 'data', listener: (data: Uint8Array) => void): unknown;
  on(event: 'error', listener: (error: Error) => void): unknown;
  /** Throws before the socket is open, and after it was closed. */
  write: (data: Uint8Array, encoding: undefined, done: (error?: Error | null) => void) => unknown;
  pause: () => unknown;
  resume: () => unknown;
  end: () => unknown;
  destroy: () => unknown;
};

/** Wraps the socket into a stream. */
export function duplexOf(socket: Socket): Duplex {
  const opened = new Promise<void>(resolve => socket.on('connect', () => resolve()));
  const stream = new Duplex({
    read: () => void socket.resume(),
    write: (data: Uint8Array, _encoding, done) => {
      opened.then(() => socket.write(data, undefined, done)).catch(done);
    },
    final: done => {
      socket.end();
      done();
    },
    destroy: (error, done) => {
      socket.destroy();
      done(error);
    },
  });
  socket.on('data', (data: Uint8Array) => {
    if (!stream.push(data)) socket.pause();
  });
  // `react-native-tcp-socket` passes a string, although its types say `Error`.
  socket.on('error', error => void stream.destroy(new Error(String(error))));
  socket.on('close', () => void stream.destroy());
  return stream;
}
