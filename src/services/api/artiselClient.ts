import {signer} from '@/device/signer';
import type {RequestDescriptor} from '@/device/signer/types';

let signerStart: Promise<void> | undefined;
let isReady = false;

async function startSigner() {
  try {
    await signer.start('omx');
    isReady = true;
  } catch (failure) {
    // The next call starts the signer again. Otherwise, one failure would keep the shop offline until a restart.
    signerStart = undefined;
    throw failure;
  }
}

/**
 * Signs the requests of REST, GraphQL and web pages, to prove that they come from this app. Also tells whether the
 * device is rooted.
 */
export const ArtiselClient = {
  /** Starts the signer, if no other caller has. */
  init(): Promise<void> {
    signerStart ??= startSigner();
    return signerStart;
  },

  /** True once the signer has started. */
  get ready() {
    return isReady;
  },

  async sign(request: RequestDescriptor) {
    if (!isReady) await ArtiselClient.init();
    return signer.sign(request);
  },

  /** Returns whether the device is rooted: "Yes", "No" or "Unsupported". Other states are returned unchanged. */
  async getRootStatus(): Promise<unknown> {
    if (!signer.root) return 'Unsupported';
    if (!isReady) await ArtiselClient.init();
    const state = await signer.root.check();
    const constants = await signer.root.constants();
    if (state == null || !constants) return undefined;
    const names = new Map([
      [constants.ROOT_STATE_NO, 'No'],
      [constants.ROOT_STATE_YES, 'Yes'],
      [constants.ROOT_STATE_UNSUPPORTED, 'Unsupported'],
    ]);
    return names.get(state) ?? state;
  },
};
