import {isPlainRecord} from '@/base/shape';

import type {Link} from '../operation';

/**
 * Records that came from the server go back without their type names. Inside a record that had one, type names stay:
 * the gateway has always been sent those.
 */
export function omitTypenameDeep(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(omitTypenameDeep);
  if (!isPlainRecord(value)) return value;
  const {__typename, ...rest} = value;
  if (__typename) return rest;
  return Object.fromEntries(Object.entries(value).map(([key, held]) => [key, omitTypenameDeep(held)]));
}

export const typenameLink: Link = (operation, next) =>
  next({...operation, variables: Object(omitTypenameDeep(operation.variables))});
