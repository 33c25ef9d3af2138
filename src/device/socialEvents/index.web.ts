import type {SocialEvents} from './types';

/** The social network collects events of phones only. */
export const socialEvents: SocialEvents = {logEvent: () => {}, logStandardEvent: () => {}, setAutoLog: () => {}};
