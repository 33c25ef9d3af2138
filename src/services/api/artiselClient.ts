import {signer} from '@/device/signer';
import type {RequestDescriptor} from '@/device/signer/types';

let initPromise: Promise<void> | undefined;
let isInitialized = false;

async function start() {
  try {
    await signer.start('omx');
    isInitialized = true;
  } catch (failure) {
    // Forgotten, so that the next call tries again: one bad moment must not cut the shop off until a restart.
    initPromise = undefined;
    throw failure;
  }
}

/** The one way to the request signer, for REST, GraphQL and web pages. */
export const ArtiselClient = {
  /** Callers share one start. */
  init(): Promise<void> {
    initPromise ??= start();
    return initPromise;
  },

  get ready() {
    return isInitialized;
  },

  async sign(request: RequestDescriptor) {
    if (!isInitialized) await ArtiselClient.init();
    return signer.sign(request);
  },

  /** "No", "Yes", "Unsupported", another state as the signer gives it, or nothing when it doesn't answer. */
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
