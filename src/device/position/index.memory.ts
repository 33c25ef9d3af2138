/*
 * Answers at once from `device`, whatever the limit.
 */
import type {Coordinate, CurrentPosition} from './types';

/** Without a position, `currentPosition` fails. */
export const device: {position?: Coordinate} = {position: {latitude: 13.7563, longitude: 100.5018}};

export const currentPosition: CurrentPosition = async () => {
  if (!device.position) throw new Error('No position in time');
  // A copy, so that callers can't change the stored position.
  return {...device.position};
};
