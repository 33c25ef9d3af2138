export const fileName = (sign: string, colour: string) =>
  `${[...sign].map(letter => letter.codePointAt(0)?.toString(16)).join('-')}-${colour.slice(1)}.png`;

/** The world doesn't know under which address it is reached: the gateway puts it in the place of these. */
const PLACE = 'picture-of-the-world:';
const SENT_PLACE = 'picture-of-the-app:';

/** The address of a small picture, which `pictures/make.ts` drew. Phones can't show SVG. */
export const picture = (sign: string, colour = '#f4e3c1') => PLACE + fileName(sign, colour);

/** A see-through frame to lay over a photo, with room for the shop's name. */
export const framePicture = (name: 'plain' | 'festival' | 'free-delivery') => `${PLACE}frame-${name}.png`;

/** What sets of menu items show, unless the shop has given them a photo. */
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

/** The same, by the id that the app has for it. */
export const setPicture = pictureOf('104489393', PLACE + SET_PICTURE);

/** A picture that the app has sent, by the id that it got then. */
export const sentPicture = (id: string): Picture => pictureOf(id, SENT_PLACE + id);
