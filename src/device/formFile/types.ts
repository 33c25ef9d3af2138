/** A file on the device, to be sent in a form. */
export type LocalFile = {
  uri: string;
  /** The name and media type that the server is told. */
  name: string;
  type: string;
};

export type AppendFile = (form: FormData, field: string, file: LocalFile) => Promise<void>;
