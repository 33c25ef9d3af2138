const MAX_LENGTH = 2000;

/** Returns the value as JSON for logs and reports. Each text in it is cut after 2,000 characters. */
export const toLogText = (value: unknown): string =>
  JSON.stringify(value, (_, part) => (typeof part === 'string' ? part.slice(0, MAX_LENGTH) : part));
