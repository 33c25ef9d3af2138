import {offerDownload} from '../downloads/offerDownload';
import type {Sharing} from './types';

const isClosed = (error: unknown) => error instanceof DOMException && error.name === 'AbortError';

async function send(data: ShareData, otherwise: () => Promise<void> | void) {
  try {
    if (navigator.canShare?.(data)) {
      await navigator.share(data);
      return true;
    }
  } catch (error) {
    if (isClosed(error)) return false;
    // The sheet opens only right after a press, and a picture takes its time.
  }
  await otherwise();
  return true;
}

// Desktop browsers mostly have no sheet: there a text goes to the clipboard and a file to the downloads.
export const sharing: Sharing = {
  share: what => send(what, () => navigator.clipboard.writeText([what.text, what.url].filter(Boolean).join('\n'))),
  // A page can't choose the app.
  shareFile: async ({file: address, text}) => {
    const content = await (await fetch(address)).blob();
    const name = address.startsWith('data:') ? 'picture.jpg' : (address.split('/').pop() ?? 'file');
    const file = new File([content], name, {type: content.type});
    return send({files: [file], text}, () => offerDownload(file, name));
  },
};
