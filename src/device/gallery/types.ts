/** The user's own collection of pictures. */
export type Gallery = {
  /** Fetches a picture from its address and puts it there. Fails when the address answers with an error. */
  savePicture: (address: string) => Promise<void>;
};
