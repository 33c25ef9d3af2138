import type {ScreenGuard} from './types';

export const screen = {isGuarded: false};

export const screenGuard: ScreenGuard = {
  forbid: async () => void (screen.isGuarded = true),
  allow: async () => void (screen.isGuarded = false),
};
