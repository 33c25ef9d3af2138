export type SavedFile = {
  /** If the name is taken, the saved file gets a number: "report(1).pdf". */
  name: string;
  /** The content in Base64, or as a data URL. */
  data: string;
  /** The media type, such as "application/pdf". */
  type: string;
};

/**
 * Saves a file for the user: in Android's public downloads, by the share sheet of iOS, or as a download of the browser.
 * Returns false if the user closed the share sheet. Fails with `NotAllowed` if the user has refused the permission.
 */
export type SaveFile = (file: SavedFile) => Promise<boolean>;
