export type Gallery = {
  /** Saves a picture from a server or the device. Fails with `NotAllowed` if the user has refused the permission. */
  savePicture: (address: string) => Promise<void>;
};
