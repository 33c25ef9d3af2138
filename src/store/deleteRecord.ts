import {showFailure} from '@/base/showFailure';
import {isNotFound} from '@/services/graphql/errors';
import type {SdkOptions} from '@/services/graphql/sdk';

/** What the server no longer has is gone: the answer to an earlier try was lost, or somebody else was faster. */
export async function unlessGone(deletion: Promise<unknown>): Promise<void> {
  try {
    await deletion;
  } catch (failure) {
    if (!isNotFound(failure)) throw failure;
  }
}

/** Deletes a record, unless it is gone already, and tells why it can't. */
export async function deleteRecord(send: (silent: SdkOptions) => Promise<unknown>): Promise<void> {
  try {
    await unlessGone(send({showDefaultAlert: false}));
  } catch (failure) {
    showFailure(failure);
    throw failure;
  }
}
