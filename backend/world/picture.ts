/** `sign`: an emoji. */
export const fileName = (sign: string, colour: string) =>
  `${[...sign].map(letter => letter.codePointAt(0)?.toString(16)).join('-')}-${colour.slice(1)}.png`;

/** Placeholders for the backend's address, which the world doesn't know. `withAddresses` replaces them in responses. */
const PLACE = 'picture-of-the-world:';
const SENT_PLACE = 'picture-of-the-app:';

/** Address of a small picture from `pictures/make.ts`. A PNG, since phones can't show SVG. */
export const picture = (sign: string, colour = '#f4e3c1') => PLACE + fileName(sign, colour);

/** Address of a transparent frame for a photo, with room for the shop's name. */
export const framePicture = (name: 'plain' | 'festival' | 'free-delivery') => `${PLACE}frame-${name}.png`;

/** File of the default picture for bundles. */
export const SET_PICTURE = fileName('🍛', '#ffe9d6');

export const withAddresses = (answer: string, host = '') =>
  answer.replaceAll(PLACE, `http://${host}/pictures/`).replaceAll(SENT_PLACE, `http://${host}/files/`);

export interface Picture {
  id: string;
  largeUrl: string;
  smallUrl: string;
  thumbnailUrl: string;
  thumbUrl: string;
  contentUrl: string;
  description: string;
  width: number;
  height: number;
}

export const pictureOf = (id: string, url: string): Picture => ({
  id,
  largeUrl: url,
  smallUrl: url,
  thumbnailUrl: url,
  thumbUrl: url,
  contentUrl: url,
  description: '',
  width: 240,
  height: 240,
});

/** The default picture for bundles. The remote value `bundlePromotion` has the same id. */
export const setPicture = pictureOf('104489393', PLACE + SET_PICTURE);

/** A picture that the app uploaded. `id`: from the response to the upload. */
export const sentPicture = (id: string): Picture => pictureOf(id, SENT_PLACE + id);
