export const fileName = (sign: string, colour: string) =>
  `${[...sign].map(letter => letter.codePointAt(0)?.toString(16)).join('-')}-${colour.slice(1)}.png`;

/** The world doesn't know under which address it is reached: the gateway puts it in the place of this. */
const PLACE = 'picture-of-the-world:';

/** The address of a small picture, which `pictures/make.ts` drew. Phones can't show SVG. */
export const picture = (sign: string, colour = '#f4e3c1') => PLACE + fileName(sign, colour);

export const withAddresses = (answer: string, host = '') => answer.replaceAll(PLACE, `http://${host}/pictures/`);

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
