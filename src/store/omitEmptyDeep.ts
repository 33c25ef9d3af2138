type PlainRecord = Record<string, unknown>;

const isPlainRecord = (value: unknown): value is PlainRecord =>
  typeof value === 'object' && value !== null && [Object.prototype, null].includes(Object.getPrototypeOf(value));

function clean(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(element => (isPlainRecord(element) ? omitEmptyDeep(element) : element));
  return isPlainRecord(value) ? omitEmptyDeep(value) : value;
}

const isEmpty = (value: unknown) =>
  value === undefined || value === null || value === '' || (isPlainRecord(value) && Object.keys(value).length === 0);

/** A copy without the fields that say nothing: absent, null, "" or a record of such. Lists keep every element. */
export function omitEmptyDeep(record: object): PlainRecord {
  return Object.fromEntries(
    Object.entries(record)
      .map(([key, value]) => [key, clean(value)] as const)
      .filter(([, value]) => !isEmpty(value)),
  );
}
