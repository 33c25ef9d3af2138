/** A file on the device, to be sent in a form. */
export type LocalFile = {
  uri: string;
  /** The file's name for the server. `type` is its media type. */
  name: string;
  type: string;
};

export type AppendFile = (form: FormData, field: string, file: LocalFile) => Promise<void>;
