import type {Attribution, LinkData} from './types';

/** The service as tests see it: its starts and events, and `deliverLink`, which delivers a link to the app. */
export const attributionService = {
  started: [] as {key: string; iosAppId: string}[],
  isStopped: false,
  events: [] as {name: string; params: object}[],
  deliverLink: (_data: LinkData) => {},
  /** Replace this function to let a start fail or hang. */
  answer: async () => {},
};

export const attribution: Attribution = {
  start: settings => {
    attributionService.started.push(settings);
    return attributionService.answer();
  },
  onLink: async listener => void (attributionService.deliverLink = listener),
  logEvent: async (name, params) => void attributionService.events.push({name, params}),
  setStopped: async isStopped => void (attributionService.isStopped = isStopped),
};
