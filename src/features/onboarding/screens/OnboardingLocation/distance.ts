/*
 * Turns two coordinates in degrees into a distance along the earth's surface, with the earth taken
 * as a sphere.
 */
import type {Coordinate} from '@/device/position/types';

const EARTH_RADIUS_METRES = 6_371_000;
const inRadians = (degrees: number) => (degrees * Math.PI) / 180;

/** Returns the distance between two positions, in whole metres (haversine formula). */
export function distanceBetween(from: Coordinate, to: Coordinate): number {
  const latitudeTerm = Math.sin(inRadians(to.latitude - from.latitude) / 2);
  const longitudeTerm = Math.sin(inRadians(to.longitude - from.longitude) / 2);
  // Shrinks the longitude part away from the equator: with both points at latitude 60, it is 0.5 *
  // 0.5 = 0.25.
  const narrowing = Math.cos(inRadians(from.latitude)) * Math.cos(inRadians(to.latitude));
  return Math.round(2 * EARTH_RADIUS_METRES * Math.asin(Math.sqrt(latitudeTerm ** 2 + narrowing * longitudeTerm ** 2)));
}
