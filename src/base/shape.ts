import * as v from '@badrap/valita';

// Additions to `@badrap/valita`, which checks values from servers, links and storage by their "shape".

/** Returns the value, with only those fields that the shape has. Fails if the value doesn't match. */
export const read = <Value>(shape: v.Type<Value>, value: unknown): Value => shape.parse(value, {mode: 'strip'});

/** Like `read`, but returns undefined if the value doesn't match. */
export function tryRead<Value>(shape: v.Type<Value>, value: unknown): Value | undefined {
  const result = shape.try(value, {mode: 'strip'});
  return result.ok ? result.value : undefined;
}

/** For an unimportant field: uses the fallback if the field is missing or doesn't match. */
export const withFallback = <Value, Fallback>(shape: v.Type<Value>, fallback: Fallback): v.Type<Value | Fallback> =>
  v
    .unknown()
    .optional()
    .map((value, options) => {
      const result = shape.try(value, options);
      return result.ok ? result.value : fallback;
    });

/** Like `v.number()`, but without NaN and Infinity. */
export const number = () => v.number().assert(Number.isFinite);

/** Converts any value with `Number`, such as a number as text. Fails for NaN and Infinity. Null and '' become 0. */
export const numeric = () => v.unknown().map(Number).assert(Number.isFinite);

/** True for any object except lists, also for dates and errors. */
export const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** True for plain objects only. False for lists, dates and files. */
export function isPlainRecord(value: unknown): value is Record<string, unknown> {
  if (!isRecord(value)) return false;
  const prototype: unknown = Object.getPrototypeOf(value);
  return prototype === Object.prototype || prototype === null;
}
