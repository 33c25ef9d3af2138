import {isPlainRecord} from '@/base/shape';

import type {Link} from '../operation';

/**
 * Returns a copy without `__typename`. Once a record has lost its `__typename`, the records inside it stay as they are,
 * since the gateway has always received them with theirs.
 */
export function omitTypenameDeep(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(omitTypenameDeep);
  if (!isPlainRecord(value)) return value;
  const {__typename, ...rest} = value;
  if (__typename) return rest;
  return Object.fromEntries(Object.entries(value).map(([key, entry]) => [key, omitTypenameDeep(entry)]));
}

export const typenameLink: Link = (operation, next) =>
  next({...operation, variables: Object(omitTypenameDeep(operation.variables))});
