/*
 * Answers photo requests with fixed results built from the arguments, without opening a picker.
 */
import type {Photos} from './types';

/** The arguments of each call. Set `failure` to let the calls fail. */
export const picker = {
  asked: [] as unknown[][],
  failure: undefined as Error | undefined,
};

/**
 * Records the arguments before it may throw, so failed calls are listed, too. The callers are
 * async, so they reject.
 */
function answer<Result>(result: Result, ...asked: unknown[]) {
  picker.asked.push(asked);
  if (picker.failure) throw picker.failure;
  return result;
}

const size = {width: 100, height: 50};

export const photos: Photos = {
  pick: async (source, options) => answer({...size, uri: `file:///${source}.jpg`, type: 'image/jpeg'}, source, options),
  // `size` fits `data`: four Base64 characters hold 3 bytes.
  pickCropped: async (source, options) =>
    answer({...size, path: `/${source}.jpg`, size: 3, mime: 'image/jpeg', data: 'AAAA'}, source, options),
  crop: async (address, wanted) =>
    answer({...wanted, path: '/cropped.jpg', size: 3, mime: 'image/jpeg', data: 'AAAA'}, address, wanted),
};
