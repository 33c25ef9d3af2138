/*
 * Keeps the splash screen's state as a flag in memory, which starts as shown.
 */
import type {Splash} from './types';

export const shown = {value: true};

export const splash: Splash = {keep: () => void (shown.value = true), hide: () => void (shown.value = false)};
