import type {PushMessages} from './types';

/** Browsers start no page for a push message. */
export const pushMessages: PushMessages = {onBackgroundMessage: () => {}};
