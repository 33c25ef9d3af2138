import {currentPosition} from '@/device/position';

/** Indoors the answer may never come, and the user is waiting. */
export const getCurrentLocation = () => currentPosition(3000);
