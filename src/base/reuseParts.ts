import {isPlainRecord} from './shape';

const isTree = (value: unknown): value is Record<string, unknown> => Array.isArray(value) || isPlainRecord(value);

/** The next value, in which all that says the same as before is the same value: what shows it isn't drawn again. */
export function reuseParts<Value>(before: unknown, next: Value): Value;
export function reuseParts(before: unknown, next: unknown): unknown {
  if (before === next || !isTree(before) || !isTree(next) || Array.isArray(before) !== Array.isArray(next)) return next;
  const keys = Object.keys(next);
  const parts = keys.map(key => [key, reuseParts(before[key], next[key])] as const);
  const isSame = keys.length === Object.keys(before).length && parts.every(([key, part]) => part === before[key]);
  if (isSame) return before;
  return Array.isArray(next) ? parts.map(([, part]) => part) : Object.fromEntries(parts);
}
