const LONGEST_TEXT = 2000;

/** Returns the value as JSON, for the activity log and reports. Cuts each text inside after 2,000 characters. */
export const toLogText = (value: unknown): string =>
  JSON.stringify(value, (_, part) => (typeof part === 'string' ? part.slice(0, LONGEST_TEXT) : part));
