export type SharedText = {title?: string; text?: string; url?: string};

export type SocialApp = 'facebook' | 'instagram' | 'twitter';

export type SharedFile = {
  /** The file's address, or a data URL. */
  file: string;
  /** The media type, such as "image/png". */
  type: string;
  /** A text that is sent with the file. Some apps ignore it. */
  text?: string;
  /** Opens this app directly, without the share sheet. Check first that the app is installed. */
  app?: SocialApp;
};

/** The system's share sheet. Both functions return false if the user closed it. */
export type Sharing = {
  /** `onCopied`: called if the browser has no share sheet, and the text was copied instead. */
  share: (content: SharedText, onCopied?: () => void) => Promise<boolean>;
  shareFile: (content: SharedFile) => Promise<boolean>;
};
