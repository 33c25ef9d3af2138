import * as v from '@badrap/valita';

// Values from outside are read by their shape, in the words of `@badrap/valita`, and here is what those lack.

/** The value with the fields that its shape names, and no others. Fails when it doesn't fit. */
export const read = <Value>(shape: v.Type<Value>, value: unknown): Value => shape.parse(value, {mode: 'strip'});

/** The same, or nothing when it doesn't fit. */
export function tryRead<Value>(shape: v.Type<Value>, value: unknown): Value | undefined {
  const result = shape.try(value, {mode: 'strip'});
  return result.ok ? result.value : undefined;
}

/** For a field that spoils nothing: the fallback stands where it is missing or doesn't fit. */
export const orElse = <Value, Fallback>(shape: v.Type<Value>, fallback: Fallback): v.Type<Value | Fallback> =>
  v
    .unknown()
    .optional()
    .map((value, options) => {
      const result = shape.try(value, options);
      return result.ok ? result.value : fallback;
    });

/** Neither NaN nor Infinity, which `v.number()` lets pass. */
export const number = () => v.number().assert(Number.isFinite);

/** A number that may come as a text. */
export const numeric = () => v.unknown().map(Number).assert(Number.isFinite);

export const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** The same, but for what has a class of its own, such as a date or a file. */
export function isPlainRecord(value: unknown): value is Record<string, unknown> {
  if (!isRecord(value)) return false;
  const prototype: unknown = Object.getPrototypeOf(value);
  return prototype === Object.prototype || prototype === null;
}
