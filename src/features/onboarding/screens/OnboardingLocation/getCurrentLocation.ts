import {currentPosition} from '@/device/position';

/** Waits no longer than 3 seconds, since the device may never find its position indoors. */
export const getCurrentLocation = () => currentPosition(3000);
