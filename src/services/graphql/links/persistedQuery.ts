import {sha256} from 'js-sha256';
import {persistedQueryHashes} from '../hashes.generated';
import type {Link, Operation, ServerError} from '../operation';
import {HttpFailure} from '../transportFailures';

export const isNotFound = (error: ServerError | undefined) => error?.extensions?.code === 'PERSISTED_QUERY_NOT_FOUND';

function hashOf({name}: Operation): string {
  const hash = name && persistedQueryHashes[name];
  if (!hash) throw new Error(`The gateway knows no operation "${name ?? ''}"`);
  return hash;
}

/**
 * Sends the hash of the document instead of its text, and the text only when the server doesn't know the hash.
 * Development gateways know no hashes beforehand: there it is the hash of the text itself.
 */
export function createPersistedQuery(endpoint: string): Link {
  const ownHashes = new Map<string, string>();

  function ownHashOf({text}: Operation): string {
    const hash = ownHashes.get(text) ?? sha256(text);
    ownHashes.set(text, hash);
    return hash;
  }

  const getHash = endpoint.includes('dev') ? ownHashOf : hashOf;

  return async (operation, next) => {
    const hashed = {...operation, hash: getHash(operation)};
    try {
      const answer = await next(hashed);
      if (!answer.errors.some(isNotFound)) return answer;
    } catch (failure) {
      if (!(failure instanceof HttpFailure && failure.errors.some(isNotFound))) throw failure;
    }
    return next({...hashed, sendsText: true});
  };
}
