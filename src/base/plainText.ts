/** A name that somebody typed. With lines of its own it could read like what we say of the order. */
export const oneLine = (name: string | null | undefined): string => (name ?? '').replace(/\s+/g, ' ');

/** Characters that turn the direction of writing. No language of the app needs them, and a name can mislead with them. */
const MARKS = /[\u061c\u200e\u200f\u202a-\u202e\u2066-\u2069]/g;

export const withoutDirectionMarks = (text: string): string => text.replace(MARKS, '');

/** For `JSON.parse`: takes them out of all that an answer says. */
export const dropDirectionMarks = (_key: string, value: unknown): unknown =>
  typeof value === 'string' ? withoutDirectionMarks(value) : value;

/** Whether a JSON text holds some, or may: characters can be written by their numbers. Most answers needn't be searched. */
export const mayHaveDirectionMarks = (json: string): boolean => json.includes('\\u') || json.search(MARKS) >= 0;
