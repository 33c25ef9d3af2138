import type {Gallery} from './types';

/** A browser's pictures are its downloads. */
export const gallery: Gallery = {
  savePicture: async address => {
    const answer = await fetch(address);
    if (!answer.ok) throw new Error(`The picture's server answered ${answer.status}`);
    const picture = URL.createObjectURL(await answer.blob());
    const link = document.createElement('a');
    link.href = picture;
    link.download = 'picture.jpg';
    link.click();
    setTimeout(() => URL.revokeObjectURL(picture), 60_000);
  },
};
