import type {Sharing} from './types';

const isClosed = (error: unknown) => error instanceof DOMException && error.name === 'AbortError';

async function send(data: ShareData, otherwise: () => Promise<void> | void) {
  try {
    if (navigator.canShare?.(data)) await navigator.share(data);
    else await otherwise();
    return true;
  } catch (error) {
    if (isClosed(error)) return false;
    throw error;
  }
}

// Desktop browsers mostly have no sheet: there a text goes to the clipboard and a file to the downloads.
export const sharing: Sharing = {
  share: what => send(what, () => navigator.clipboard.writeText([what.text, what.url].filter(Boolean).join('\n'))),
  shareFile: async (address, mimeType) => {
    const name = address.split('/').pop() ?? 'file';
    const file = new File([await (await fetch(address)).blob()], name, {type: mimeType});
    return send({files: [file]}, () => {
      const link = document.createElement('a');
      link.href = URL.createObjectURL(file);
      link.download = name;
      link.click();
      URL.revokeObjectURL(link.href);
    });
  },
};
