import type {pictures} from './pictures.generated';

export type PictureName = keyof typeof pictures;

/** Returns a picture as Base64. The file with all pictures is large, so it is loaded only at the first print. */
export function pictureOf(name: PictureName): string {
  const generated: {pictures: typeof pictures} = require('./pictures.generated');
  return generated.pictures[name];
}
