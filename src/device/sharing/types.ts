export type Shared = {title?: string; text?: string; url?: string};

/** The system's sheet for sending something on. Answers false when the user closed it. */
export type Sharing = {
  share: (what: Shared) => Promise<boolean>;
  /** Hands on a file of the app, by its address. */
  shareFile: (file: string, mimeType: string) => Promise<boolean>;
};
