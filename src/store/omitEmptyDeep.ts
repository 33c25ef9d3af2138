import {isPlainRecord} from '@/base/shape';

function clean(value: unknown, before: unknown): unknown {
  if (Array.isArray(value)) return value.map(element => (isPlainRecord(element) ? omitEmptyDeep(element) : element));
  return isPlainRecord(value) ? omitEmptyDeep(value, before) : value;
}

const isEmpty = (value: unknown) =>
  value === undefined || value === null || value === '' || (isPlainRecord(value) && Object.keys(value).length === 0);

/**
 * A copy without the fields that say nothing: absent, null, "" or a record of such. Lists keep every element. Where
 * `before` has a text, "" says that it is gone.
 */
export function omitEmptyDeep(record: object, before?: unknown): Record<string, unknown> {
  const had = isPlainRecord(before) ? before : {};
  return Object.fromEntries(
    Object.entries(record)
      .map(([key, value]) => [key, clean(value, had[key])] as const)
      .filter(([key, value]) => !isEmpty(value) || (value === '' && Boolean(had[key]))),
  );
}
