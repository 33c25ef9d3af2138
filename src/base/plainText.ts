/** Returns the name on one line. Further lines could look like a part of the order or ticket. */
export const toOneLine = (name: string | null | undefined): string => (name ?? '').replace(/\s+/g, ' ');

/**
 * Invisible characters that change the direction of writing. They can make a name show another text than it contains.
 */
const DIRECTION_MARKS = /[\u061c\u200e\u200f\u202a-\u202e\u2066-\u2069]/g;

export const withoutDirectionMarks = (text: string): string => text.replace(DIRECTION_MARKS, '');

/** Second argument for `JSON.parse`: removes the invisible characters above from all texts. */
export const dropDirectionMarks = (_key: string, value: unknown): unknown =>
  typeof value === 'string' ? withoutDirectionMarks(value) : value;

/**
 * True if a JSON text may contain direction marks, also written as "\u…". If not, `JSON.parse` is faster without
 * `dropDirectionMarks`.
 */
export const mayHaveDirectionMarks = (json: string): boolean =>
  json.includes('\\u') || json.search(DIRECTION_MARKS) >= 0;
