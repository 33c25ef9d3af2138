/*
 * Browsers have no such system question, so the promise resolves without asking.
 */
import type {AskToTrack} from './types';

export const askToTrack: AskToTrack = async () => {};
