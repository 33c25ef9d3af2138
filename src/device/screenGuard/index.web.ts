import type {ScreenGuard} from './types';

/** A page can't prevent screenshots. */
export const screenGuard: ScreenGuard = {forbid: async () => {}, allow: async () => {}};
