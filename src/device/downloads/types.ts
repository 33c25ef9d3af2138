export type SavedFile = {
  /** A taken name gets a number: "report(1).pdf". */
  name: string;
  /** In Base64, also as a "data:" address. */
  data: string;
  /** Its media type. */
  type: string;
};

/**
 * Gives the user a file to keep: among Android's public downloads, by the sheet of iOS, as the browser's download.
 * Answers whether the user has it now. Fails with `NotAllowed` where the leave for it was refused.
 */
export type SaveFile = (file: SavedFile) => Promise<boolean>;
