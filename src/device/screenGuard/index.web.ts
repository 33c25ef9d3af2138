import type {ScreenGuard} from './types';

/** A page can't forbid the browser's own pictures of it. */
export const screenGuard: ScreenGuard = {forbid: async () => {}, allow: async () => {}};
