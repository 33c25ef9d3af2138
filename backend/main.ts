import {startBackend} from './start';

const port = Number(process.env.BACKEND_PORT || 4400);
const host = process.env.BACKEND_HOST || '127.0.0.1';

async function main() {
  const backend = await startBackend({
    port,
    host,
    publicHost: process.env.BACKEND_PUBLIC_HOST || 'localhost',
    situation: process.env.BACKEND_SITUATION,
    tlsPort: port + 1,
    log: line => console.log(line),
  });
  const [person] = backend.world.users;
  console.log(`
Backend at ${backend.url}: open it to make an order arrive.
Sign in as ${person?.email} with the password ${person?.password}.
`);
  for (const signal of ['SIGINT', 'SIGTERM'] as const) {
    process.once(signal, () => void backend.stop());
  }
}

main().catch(error => {
  console.error(error.code === 'EADDRINUSE' ? `Port ${error.port} is taken: set BACKEND_PORT to another.` : error);
  process.exit(1);
});
