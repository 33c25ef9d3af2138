/*
 * Counts how often the app asks for permission to track, without showing a question.
 */
import type {AskToTrack} from './types';

export const asked = {times: 0};

export const askToTrack: AskToTrack = async () => void asked.times++;
