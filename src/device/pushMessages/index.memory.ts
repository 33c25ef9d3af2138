import type {PushMessage, PushMessages} from './types';

/** Lets a message come in while the app is in the background. */
export const push = {arrive: async (_message: PushMessage) => {}};

export const pushMessages: PushMessages = {onBackgroundMessage: handler => void (push.arrive = handler)};
