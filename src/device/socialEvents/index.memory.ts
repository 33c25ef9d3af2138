import type {SocialEvents} from './types';

export const posted: {name: string; params?: object}[] = [];

export const autoLog: {isOn?: boolean} = {};

export const socialEvents: SocialEvents = {
  logEvent: (name, params) => void posted.push({name, params}),
  logStandardEvent: name => void posted.push({name}),
  setAutoLog: isOn => void (autoLog.isOn = isOn),
};
