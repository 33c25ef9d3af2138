import type {ChatEvents, LiveAgentChat, MessagingChat, SupportChats} from './types';

/** What the chats were called for, in order. */
export const calls: unknown[][] = [];

const take =
  (name: string) =>
  async (...args: unknown[]) =>
    calls.push([name, ...args]);

/** Tests take a module out of the build by setting it to undefined. */
export const linked: {messaging?: MessagingChat; liveAgent?: LiveAgentChat} = {
  messaging: {
    createPreChatData: take('createPreChatData'),
    configureChat: take('configureChat'),
    startChat: take('startChat'),
    registerToken: take('registerToken'),
  },
  liveAgent: {
    setPreChatData: take('setPreChatData'),
    configure: take('configure'),
    open: take('open'),
    minimize: take('minimize'),
  },
};

type Listener = (event: never) => void;
const listeners = new Map<Listener, keyof ChatEvents>();

/** The events that the modules send. */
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
