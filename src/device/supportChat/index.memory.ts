import type {ChatEvents, LiveAgentChat, MessagingChat, SupportChats} from './types';

/** The calls of both chats in order: name and arguments. */
export const calls: unknown[][] = [];

const record =
  (name: string) =>
  async (...args: unknown[]) =>
    calls.push([name, ...args]);

/** The native modules of both chats. Tests set a module to undefined to simulate a build without it. */
export const linked: {messaging?: MessagingChat; liveAgent?: LiveAgentChat} = {
  messaging: {
    createPreChatData: record('createPreChatData'),
    configureChat: record('configureChat'),
    startChat: record('startChat'),
    registerToken: record('registerToken'),
  },
  liveAgent: {
    setPreChatData: record('setPreChatData'),
    configure: record('configure'),
    open: record('open'),
    minimize: record('minimize'),
  },
};

type Listener = (event: never) => void;
const listeners = new Map<Listener, keyof ChatEvents>();

/** Sends an event of one of the modules. */
export function tell<Name extends keyof ChatEvents>(name: Name, event: ChatEvents[Name]) {
  for (const [listener, heard] of listeners) if (heard === name) listener(event as never);
}

export const supportChats: SupportChats = {
  get messaging() {
    return linked.messaging;
  },
  get liveAgent() {
    return linked.liveAgent;
  },
  listen: (event, listener) => {
    listeners.set(listener, event);
    return () => void listeners.delete(listener);
  },
};
