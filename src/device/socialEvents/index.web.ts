import type {SocialEvents} from './types';

/** The network counts phones only. */
export const socialEvents: SocialEvents = {logEvent: () => {}, logStandardEvent: () => {}, setAutoLog: () => {}};
