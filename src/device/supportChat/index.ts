/*
 * Reaches both support chats through React Native's native modules. The getters look a module up
 * at each access, and `listen` picks the emitter that belongs to the event.
 */
import {DeviceEventEmitter, NativeEventEmitter, NativeModules, Platform} from 'react-native';

import type {LiveAgentChat, MessagingChat, SupportChats} from './types';

const findModule = <Module>(name: string): Module | undefined => NativeModules[name] ?? undefined;

/** On iOS, each module has its own event emitter. */
const emitterOf = (moduleName: string) =>
  Platform.OS === 'ios' ? new NativeEventEmitter(NativeModules[moduleName]) : DeviceEventEmitter;

export const supportChats: SupportChats = {
  get messaging() {
    return findModule<MessagingChat>('MessagingInAppChat');
  },
  get liveAgent() {
    return findModule<LiveAgentChat>('RNSalesforceChat');
  },
  listen: (event, listener) => {
    // Only `ChatSessionEnd` comes from the older chat; `onChatStarted`, for example, leads to
    // `MessagingInAppChat`. The name matters only on iOS, since Android sends all events through
    // one shared emitter.
    const moduleName = event === 'ChatSessionEnd' ? 'RNSalesforceChat' : 'MessagingInAppChat';
    const subscription = emitterOf(moduleName).addListener(event, listener);
    return () => subscription.remove();
  },
};
