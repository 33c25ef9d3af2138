import {backgroundTimer} from '@/device/backgroundTimer';

/** Also waits in the background, if the system allows it. */
export const wait = (milliseconds: number) =>
  new Promise<void>(resolve => void backgroundTimer.setTimeout(resolve, milliseconds));
