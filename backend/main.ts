/*
 * Starts a backend with settings from environment variables, prints its address and stops it on
 * SIGINT or SIGTERM. A failed start ends the process with code 1.
 */
import {startBackend} from './start';

// The app connects to port 4400 by default: see `src/device/developmentBackend.ts`.
const port = Number(process.env.BACKEND_PORT || 4400);
const host = process.env.BACKEND_HOST || '127.0.0.1';

async function main() {
  const backend = await startBackend({
    port,
    host,
    publicHost: process.env.BACKEND_PUBLIC_HOST || 'localhost',
    situation: process.env.BACKEND_SITUATION,
    tlsPort: process.env.BACKEND_TLS_PORT ? Number(process.env.BACKEND_TLS_PORT) : undefined,
    log: line => console.log(line),
  });
  console.log(`The backend, with a page to steer it: ${backend.url}`);
  for (const signal of ['SIGINT', 'SIGTERM'] as const) {
    // `once` removes the handler after its first call, so a second signal of the same kind gets
    // Node's default again and ends the process.
    process.once(signal, () => void backend.stop());
  }
}

main().catch(error => {
  console.error(error.code === 'EADDRINUSE' ? `Port ${error.port} is taken: is another backend running?` : error);
  process.exit(1);
});
