/*
 * In browsers there is no splash screen to hold, so both calls do nothing.
 */
import type {Splash} from './types';

export const splash: Splash = {keep: () => {}, hide: () => {}};
