import type {OtherWindows} from './types';

const channel = new BroadcastChannel('app');
/** Undefined on sites without HTTPS. */
const locks: LockManager | undefined = navigator.locks;
const OPEN_WINDOW_LOCK = 'open window';

// Each open page holds this shared lock, so that `exist` can count the windows.
void locks?.request(OPEN_WINDOW_LOCK, {mode: 'shared'}, () => new Promise(() => {})).catch(() => {});

export const otherWindows: OtherWindows = {
  exist: async () => {
    const {held = []} = (await locks?.query()) ?? {};
    return held.filter(({name}) => name === OPEN_WINDOW_LOCK).length > 1;
  },
  // oxlint-disable-next-line unicorn/require-post-message-target-origin -- only the app's own pages hear a channel
  tell: message => channel.postMessage(message),
  listen: listener => channel.addEventListener('message', ({data}) => listener(data)),
  takeTurns: (name, work) => (locks ? locks.request(name, work) : work()),
};
