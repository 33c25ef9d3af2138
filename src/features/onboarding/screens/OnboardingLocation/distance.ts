import type {Coordinate} from '@/device/position/types';

const EARTH_RADIUS = 6_371_000;
const inRadians = (degrees: number) => (degrees * Math.PI) / 180;

/** Between two places, over the ground, in whole metres. */
export function distanceBetween(one: Coordinate, other: Coordinate): number {
  const north = Math.sin(inRadians(other.latitude - one.latitude) / 2);
  const east = Math.sin(inRadians(other.longitude - one.longitude) / 2);
  const narrowing = Math.cos(inRadians(one.latitude)) * Math.cos(inRadians(other.latitude));
  return Math.round(2 * EARTH_RADIUS * Math.asin(Math.sqrt(north ** 2 + narrowing * east ** 2)));
}
