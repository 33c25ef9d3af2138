import {isPlainRecord} from '@/base/shape';

import type {Link} from '../operation';

/**
 * Returns a copy in which the outermost records with a `__typename` have lost it. Records inside them keep theirs,
 * since the gateway has always received them so: `{a: {__typename, b: {__typename}}}` becomes `{a: {b: {__typename}}}`.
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
