import type {PushMessages} from './types';

/** A page is never started for a message. */
export const pushMessages: PushMessages = {onBackgroundMessage: () => {}};
