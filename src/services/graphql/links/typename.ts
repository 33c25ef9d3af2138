import {isPlainRecord} from '@/base/shape';

import type {Link} from '../operation';

/**
 * Removes `__typename` from the outermost records that have it. Records inside these keep their `__typename`, since the
 * gateway has always received it there.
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
