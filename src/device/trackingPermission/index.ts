/*
 * Requests the tracking permission through Expo and drops the answer, so callers learn only that
 * the request has ended.
 */
import {requestTrackingPermissionsAsync} from 'expo-tracking-transparency';

import type {AskToTrack} from './types';

export const askToTrack: AskToTrack = async () => void (await requestTrackingPermissionsAsync());
