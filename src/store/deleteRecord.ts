import {showFailure} from '@/base/showFailure';
import {isNotFound} from '@/services/graphql/errors';
import type {SdkOptions} from '@/services/graphql/sdk';

/**
 * Waits for a deletion. Succeeds also if the server no longer has the record: another device has deleted it, or an earlier
 * try did, and its response got lost.
 */
export async function unlessGone(deletion: Promise<unknown>): Promise<void> {
  try {
    await deletion;
  } catch (failure) {
    if (!isNotFound(failure)) throw failure;
  }
}

/**
 * Deletes a record. Shows a popup on a failure, but none if the record was deleted already. `send`: sends the request with
 * the options that it gets, so that no second popup appears.
 */
export async function deleteRecord(send: (silent: SdkOptions) => Promise<unknown>): Promise<void> {
  try {
    await unlessGone(send({showDefaultAlert: false}));
  } catch (failure) {
    showFailure(failure);
    throw failure;
  }
}
