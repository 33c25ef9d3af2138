/** Degrees. */
export type Coordinate = {latitude: number; longitude: number};

/**
 * Where the device is. Fails without the user's leave, with the location services off, and after `limit`
 * milliseconds: indoors the answer may never come.
 */
export type CurrentPosition = (limit?: number) => Promise<Coordinate>;
