import {isPlainRecord} from './shape';

const isListOrRecord = (value: unknown): value is Record<string, unknown> =>
  Array.isArray(value) || isPlainRecord(value);

/** Copies nothing, since it must be fast: a chain may have hundreds of shops, nearly all of them unchanged. */
function isEqual(before: unknown, next: unknown): boolean {
  if (before === next) return true;
  if (!isListOrRecord(before) || !isListOrRecord(next) || Array.isArray(before) !== Array.isArray(next)) return false;
  const keys = Object.keys(next);
  return keys.length === Object.keys(before).length && keys.every(key => isEqual(before[key], next[key]));
}

/**
 * Returns the next value, with the same objects as before for all unchanged parts. So React draws only the changed
 * ones.
 */
export function reuseParts<Value>(before: unknown, next: Value): Value;
export function reuseParts(before: unknown, next: unknown): unknown {
  if (isEqual(before, next)) return before;
  if (!isListOrRecord(before) || !isListOrRecord(next) || Array.isArray(before) !== Array.isArray(next)) return next;
  const parts = Object.entries(next).map(([key, part]) => [key, reuseParts(before[key], part)] as const);
  return Array.isArray(next) ? parts.map(([, part]) => part) : Object.fromEntries(parts);
}
