import {backgroundTimer} from '@/device/backgroundTimer';

/** Also ends while the app is in the background, where the system lets it. */
export const wait = (milliseconds: number) =>
  new Promise<void>(resolve => void backgroundTimer.setTimeout(resolve, milliseconds));
