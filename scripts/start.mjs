// `npm start`: runs the backend, and the app in the browser.
import {once} from 'node:events';
import {connect} from 'node:net';

import {exitWithError, installPackages, start} from './setup/packages.mjs';

const appPort = Number(process.env.PORT || 8081);
const backendPort = Number(process.env.BACKEND_PORT || 4400);
const backendUrl = `http://localhost:${backendPort}/`;
const appUrl = `http://localhost:${appPort}/`;

await installPackages();

async function isTaken(port) {
  const socket = connect(port, 'localhost');
  try {
    await once(socket, 'connect');
    return true;
  } catch {
    return false;
  } finally {
    socket.destroy();
  }
}
for (const port of [backendPort, appPort]) {
  if (await isTaken(port)) {
    const otherPorts = `"PORT=${appPort + 1} BACKEND_PORT=${backendPort + 1} npm start"`;
    exitWithError(`Port ${port} is taken: is "npm start" running in another window? ${otherPorts} runs beside it.`);
  }
}

const env = {
  ...process.env,
  // Don't load the release's settings from `.env` files: they would connect the app to the real platform.
  EXPO_NO_DOTENV: '1',
  EXPO_NO_TELEMETRY: '1',
  EXPO_OFFLINE: '1',
  // Without this, Expo prints a QR code for Expo Go, which can't run this app.
  EXPO_UNSTABLE_HEADLESS: '1',
  BROWSER: 'none',
  BACKEND_PORT: String(backendPort),
  EXPO_PUBLIC_BACKEND: backendUrl,
};
const children = [];

function run(name, program, args) {
  const child = start(program, args, {env, stdio: ['ignore', 'inherit', 'inherit']});
  child.on('close', code => end(code ? `${name} ended (code ${code}): see its message above.` : ''));
  children.push(child);
}

let isEnding = false;
function end(message) {
  if (isEnding) return;
  isEnding = true;
  for (const child of children) child.kill();
  if (message) exitWithError(message);
  process.exit(0);
}
process.on('SIGINT', () => end());
process.on('SIGTERM', () => end());

async function fetchWhenReady(url) {
  for (;;) {
    try {
      const response = await fetch(url);
      if (response.ok) return response.text();
    } catch {}
    await new Promise(resolve => setTimeout(resolve, 200));
  }
}

run('The backend', 'tsx', ['backend/main.ts']);
run('The app', 'expo', ['start', '--port', String(appPort)]);

await fetchWhenReady(backendUrl);
const html = await fetchWhenReady(appUrl);
// Build the bundle now, so that the page opens at once.
const script = html.match(/<script src="([^"]+)"/)?.[1];
if (script) await fetch(new URL(script, appUrl)).then(response => response.text());

const {people} = JSON.parse(await fetchWhenReady(new URL('control', backendUrl)));
console.log(`
Make an order:  ${backendUrl} has a button for it
Sign in with:   ${people[0].email}  ${people[0].password}
The app:        ${appUrl}
See tickets:    ${appUrl}?printer=58mm puts a printer into the page
`);
