/** Files, most of them texts. Places are addresses ("file://…"); folders end in "/". */
export type Files = {
  /** The app's own documents. */
  documents: string;
  /** Where service staff can reach files over a cable: Android's external files, elsewhere the documents. */
  external: string;
  /** Its own folder must be there. */
  makeFolder: (folder: string) => Promise<void>;
  /** Names of the files in a folder; none when there is no such folder. */
  list: (folder: string) => Promise<string[]>;
  read: (file: string) => Promise<string | null>;
  write: (file: string, text: string) => Promise<void>;
  append: (file: string, text: string) => Promise<void>;
  remove: (file: string) => Promise<void>;
  exists: (file: string) => Promise<boolean>;
  /** Bytes; 0 when there is no such file. */
  size: (file: string) => Promise<number>;
  /** A picture or other binary file as Base64; null when there is none. */
  readBase64: (file: string) => Promise<string | null>;
  /** Also takes what the picture chooser gives as its path. What lies at the new place goes. */
  copy: (from: string, to: string) => Promise<void>;
};
