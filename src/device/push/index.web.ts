/** Receives push messages from the development backend, by a web socket. */
import {developmentBackend} from '../developmentBackend';
import {permissions} from '../permissions';
import type {Push, PushMessage} from './types';

const address = process.env.EXPO_PUBLIC_PUSH || `${developmentBackend}push`;

const RECONNECT_DELAY = 2000;
const listeners = new Set<(message: PushMessage) => void>();
/** Messages that came before the first listener, whose code may still be loading. */
const earlyMessages: PushMessage[] = [];
let token: Promise<string> | undefined;

function connect(ownToken: string) {
  const socket = new WebSocket(`${address.replace(/^http/, 'ws')}?token=${ownToken}`);
  socket.onmessage = ({data}) => {
    const message: PushMessage = JSON.parse(data);
    if (listeners.size === 0) earlyMessages.push(message);
    for (const listener of listeners) listener(message);
  };
  socket.onclose = () => setTimeout(connect, RECONNECT_DELAY, ownToken);
}

async function register() {
  const response = await fetch(`${address}/register`, {method: 'POST'});
  if (!response.ok) throw new Error(`The push service answered ${response.status}`);
  const body: {token: string} = await response.json();
  connect(body.token);
  return body.token;
}

function getToken() {
  token ??= register().catch(error => {
    token = undefined;
    throw error;
  });
  return token;
}

/** A page handles all messages as in the foreground, even while it is hidden: nothing else would show them. */
export const push: Push = {
  isSupported: async () => true,
  // Some browsers only ask during a press, so this asks at the next one. The device registers for push messages
  // meanwhile.
  requestPermission: async () => {
    const ask = () => void permissions.request(['notifications']);
    document.addEventListener('click', ask, {capture: true, once: true});
  },
  getToken,
  getPlatformToken: getToken,
  takeLaunchMessage: async () => undefined,
  onMessage: listener => {
    listeners.add(listener);
    earlyMessages.splice(0).forEach(listener);
    return () => void listeners.delete(listener);
  },
  onOpened: () => () => {},
  systemRings: false,
};
