/** The user's own collection of pictures. */
export type Gallery = {
  /** Puts a picture there, from a server or from the device. Fails when its address answers with an error, or `NotAllowed`. */
  savePicture: (address: string) => Promise<void>;
};
