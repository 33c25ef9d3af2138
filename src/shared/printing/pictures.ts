import type {pictures} from './pictures.generated';

export type PictureName = keyof typeof pictures;

/** A picture of the app's own, as Base64. They are heavy: read when the first one is printed, not when the app starts. */
export function pictureOf(name: PictureName): string {
  const generated: {pictures: typeof pictures} = require('./pictures.generated');
  return generated.pictures[name];
}
