/*
 * Does nothing in browsers: listeners are accepted but never called.
 */
import type {BackKey} from './types';

export const backKey: BackKey = {subscribe: () => () => {}, exitApp: () => {}};
