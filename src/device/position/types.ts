/** In degrees. */
export type Coordinate = {latitude: number; longitude: number};

/**
 * Returns the device's position. Fails without the user's permission, if the location services are off, and after
 * `limit` milliseconds: indoors, the device may never find its position.
 */
export type CurrentPosition = (limit?: number) => Promise<Coordinate>;
