/*
 * Browsers have neither chat, so `listen` never calls its listener and returns an unsubscribe
 * function that does nothing.
 */
import type {SupportChats} from './types';

export const supportChats: SupportChats = {messaging: undefined, liveAgent: undefined, listen: () => () => {}};
