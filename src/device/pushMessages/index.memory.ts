import type {PushMessage, PushMessages} from './types';

/** Tests deliver a message by `push.arrive`, as if the app were in the background. */
export const push = {arrive: async (_message: PushMessage) => {}};

export const pushMessages: PushMessages = {onBackgroundMessage: handler => void (push.arrive = handler)};
