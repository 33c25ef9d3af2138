const MOST = 2000;

/** For log, statistics and reports: each text in it ends after 2,000 characters, and the record around it stays whole. */
export const toLogText = (value: unknown): string =>
  JSON.stringify(value, (_, part) => (typeof part === 'string' ? part.slice(0, MOST) : part));
