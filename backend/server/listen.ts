import type {Server} from 'node:net';

/** Resolves with the port on which the server listens. For `port` 0 that is a free port. */
export function listen(server: Server, port: number, host: string) {
  return new Promise<number>((resolve, reject) => {
    server.once('error', reject);
    server.listen(port, host, () => {
      const address = server.address();
      resolve(typeof address === 'object' && address ? address.port : port);
    });
  });
}
