import {showFailure} from '@/base/showFailure';
import {isNotFound} from '@/services/graphql/errors';
import type {SdkOptions} from '@/services/graphql/sdk';

/** Ignores that a record is already deleted: by another device, or by an earlier try whose response got lost. */
export async function ignoreIfGone(deletion: Promise<unknown>): Promise<void> {
  try {
    await deletion;
  } catch (failure) {
    if (!isNotFound(failure)) throw failure;
  }
}

/**
 * Deletes a record, and shows a popup if this fails. `send`: sends the request with the given options, which prevent a
 * second popup.
 */
export async function deleteRecord(send: (silent: SdkOptions) => Promise<unknown>): Promise<void> {
  try {
    await ignoreIfGone(send({showDefaultAlert: false}));
  } catch (failure) {
    showFailure(failure);
    throw failure;
  }
}
