import {sha256} from 'js-sha256';
import {persistedQueryHashes} from '../hashes.generated';
import type {Link, Operation, ServerError} from '../operation';
import {HttpFailure} from '../transportFailures';

const isHashUnknown = (error: ServerError | undefined) => error?.extensions?.code === 'PERSISTED_QUERY_NOT_FOUND';

function findRegisteredHash({name}: Operation): string {
  const hash = name && persistedQueryHashes[name];
  if (!hash) throw new Error(`The gateway knows no operation "${name ?? ''}"`);
  return hash;
}

/**
 * Sends the hash of a document in place of its text, and the text only if the gateway doesn't know the hash. Each
 * release registers its hashes (`hashes.generated.ts`) at the gateway, but not at development gateways. These get a
 * hash that is computed here.
 */
export function createPersistedQuery(endpoint: string): Link {
  const computedHashes = new Map<string, string>();

  function computeHash({text}: Operation): string {
    const hash = computedHashes.get(text) ?? sha256(text);
    computedHashes.set(text, hash);
    return hash;
  }

  const isDevelopmentGateway = endpoint.includes('dev');
  const getHash = isDevelopmentGateway ? computeHash : findRegisteredHash;

  return async (operation, next) => {
    const hashed = {...operation, hash: getHash(operation)};
    try {
      const response = await next(hashed);
      if (!response.errors.some(isHashUnknown)) return response;
    } catch (failure) {
      if (!(failure instanceof HttpFailure && failure.errors.some(isHashUnknown))) throw failure;
    }
    return next({...hashed, sendsText: true});
  };
}
