import {isPlainRecord} from './shape';

const isTree = (value: unknown): value is Record<string, unknown> => Array.isArray(value) || isPlainRecord(value);

/** Makes nothing on its way: of the hundreds of shops that a chain may have, nearly all say the same as before. */
function saysTheSame(before: unknown, next: unknown): boolean {
  if (before === next) return true;
  if (!isTree(before) || !isTree(next) || Array.isArray(before) !== Array.isArray(next)) return false;
  const keys = Object.keys(next);
  return keys.length === Object.keys(before).length && keys.every(key => saysTheSame(before[key], next[key]));
}

/** The next value, in which all that says the same as before is the same value: what shows it isn't drawn again. */
export function reuseParts<Value>(before: unknown, next: Value): Value;
export function reuseParts(before: unknown, next: unknown): unknown {
  if (saysTheSame(before, next)) return before;
  if (!isTree(before) || !isTree(next) || Array.isArray(before) !== Array.isArray(next)) return next;
  const parts = Object.entries(next).map(([key, part]) => [key, reuseParts(before[key], part)] as const);
  return Array.isArray(next) ? parts.map(([, part]) => part) : Object.fromEntries(parts);
}
