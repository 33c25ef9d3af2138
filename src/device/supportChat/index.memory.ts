import {EventEmitter} from 'node:events';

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

const emitter = new EventEmitter();

/** Sends an event of one of the modules. */
export const tell = <Name extends keyof ChatEvents>(name: Name, event: ChatEvents[Name]) =>
  void emitter.emit(name, event);

export const supportChats: SupportChats = {
  get messaging() {
    return linked.messaging;
  },
  get liveAgent() {
    return linked.liveAgent;
  },
  listen: (name, listener) => {
    emitter.on(name, listener);
    return () => void emitter.off(name, listener);
  },
};
