import {isPlainRecord} from '@/base/shape';

/**
 * Returns a copy without empty fields: `undefined`, `null`, "" and empty records. Lists keep all elements. "" stays if
 * the same field of `before` has a text, so that the server deletes this text.
 *
 * Example: with `{a: 'text'}` as `before`, `{a: '', b: '', c: null}` becomes `{a: ''}`.
 */
export function omitEmptyDeep(record: object, before?: unknown): Record<string, unknown> {
  const valuesBefore = isPlainRecord(before) ? before : {};
  const isEmptied = (key: string, value: unknown) => value === '' && Boolean(valuesBefore[key]);
  return Object.fromEntries(
    Object.entries(record)
      .map(([key, value]) => [key, omitEmptyInside(value, valuesBefore[key])] as const)
      .filter(([key, value]) => !isEmpty(value) || isEmptied(key, value)),
  );
}

/** Omits the empty fields inside a value. Records in a list aren't compared with `before`. */
function omitEmptyInside(value: unknown, before: unknown): unknown {
  if (isPlainRecord(value)) return omitEmptyDeep(value, before);
  if (!Array.isArray(value)) return value;
  return value.map(element => (isPlainRecord(element) ? omitEmptyDeep(element) : element));
}

const isEmpty = (value: unknown) =>
  value === undefined || value === null || value === '' || (isPlainRecord(value) && Object.keys(value).length === 0);
