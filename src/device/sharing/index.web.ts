import {offerDownload} from '../downloads/offerDownload';
import type {Sharing} from './types';

const isClosed = (error: unknown) => error instanceof DOMException && error.name === 'AbortError';

async function shareOrElse(data: ShareData, fallback: () => Promise<void> | void) {
  try {
    if (navigator.canShare?.(data)) {
      await navigator.share(data);
      return true;
    }
  } catch (error) {
    if (isClosed(error)) return false;
    // Browsers open the share sheet only right after a press. Loading a picture may have taken too long for that.
  }
  await fallback();
  return true;
}

// Most desktop browsers have no share sheet. There, a text is copied to the clipboard, and a file is downloaded.
export const sharing: Sharing = {
  share: (content, onCopied) =>
    shareOrElse(content, async () => {
      await navigator.clipboard.writeText([content.text, content.url].filter(Boolean).join('\n'));
      onCopied?.();
    }),
  // Ignores `app`: a page can't choose the app.
  shareFile: async ({file: address, text}) => {
    const content = await (await fetch(address)).blob();
    const name = address.startsWith('data:') ? 'picture.jpg' : (address.split('/').pop() ?? 'file');
    const file = new File([content], name, {type: content.type});
    return shareOrElse({files: [file], text}, () => offerDownload(file, name));
  },
};
