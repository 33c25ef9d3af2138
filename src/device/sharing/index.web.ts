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
    // The sheet opens only right after a press, and a picture takes its time.
  }
  await fallback();
  return true;
}

// Desktop browsers mostly have no sheet: there a text goes to the clipboard and a file to the downloads.
export const sharing: Sharing = {
  share: content =>
    shareOrElse(content, () => navigator.clipboard.writeText([content.text, content.url].filter(Boolean).join('\n'))),
  // A page can't choose the app.
  shareFile: async ({file: address, text}) => {
    const content = await (await fetch(address)).blob();
    const name = address.startsWith('data:') ? 'picture.jpg' : (address.split('/').pop() ?? 'file');
    const file = new File([content], name, {type: content.type});
    return shareOrElse({files: [file], text}, () => offerDownload(file, name));
  },
};
