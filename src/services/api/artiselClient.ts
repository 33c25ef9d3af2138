import {signer} from '@/device/signer';
import type {RequestDescriptor} from '@/device/signer/types';

let initPromise: Promise<void> | undefined;
let isInitialized = false;

async function startSigner() {
  try {
    await signer.start('omx');
    isInitialized = true;
  } catch (failure) {
    // The next call starts the signer again. Otherwise, one failure would keep the shop offline until a restart.
    initPromise = undefined;
    throw failure;
  }
}

/**
 * Artisel is the closed native module behind `signer`. It signs the requests of REST, GraphQL and web pages, to prove
 * that they come from this app, and tells whether the device is rooted.
 */
export const ArtiselClient = {
  /** Starts the signer, if no other caller has. */
  init(): Promise<void> {
    initPromise ??= startSigner();
    return initPromise;
  },

  /** True once the signer has started. */
  get ready() {
    return isInitialized;
  },

  async sign(request: RequestDescriptor) {
    if (!isInitialized) await ArtiselClient.init();
    return signer.sign(request);
  },

  /**
   * Returns whether the device is rooted: "Yes", "No" or "Unsupported". Other states are returned unchanged, and
   * `undefined` if the signer gives none.
   */
  async getRootStatus(): Promise<unknown> {
    if (!signer.root) return 'Unsupported';
    if (!isInitialized) await ArtiselClient.init();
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
