/** Files on the device. All paths are addresses ("file://…"); those of folders end in "/". */
export type Files = {
  documents: string;
  /** The folder that service staff can read over a cable, on Android. On other systems it is `documents`. */
  external: string;
  /** Creates a folder. Its parent folder must exist. */
  makeFolder: (folder: string) => Promise<void>;
  /** Returns the names of the files in a folder; none if the folder doesn't exist. */
  list: (folder: string) => Promise<string[]>;
  read: (file: string) => Promise<string | null>;
  write: (file: string, text: string) => Promise<void>;
  append: (file: string, text: string) => Promise<void>;
  remove: (file: string) => Promise<void>;
  exists: (file: string) => Promise<boolean>;
  /** Returns the size in bytes; 0 if the file doesn't exist. */
  size: (file: string) => Promise<number>;
  /** Returns a binary file, such as a picture, in Base64; null if the file doesn't exist. */
  readBase64: (file: string) => Promise<string | null>;
  /** Copies a file, and replaces an existing one. `from` may be a plain path, as the photo picker returns it. */
  copy: (from: string, to: string) => Promise<void>;
};
