export type Shared = {title?: string; text?: string; url?: string};

export type SocialApp = 'facebook' | 'instagram' | 'twitter';

export type SharedFile = {
  /** Its address; also "data:…". */
  file: string;
  /** Its media type. */
  type: string;
  /** Goes with it, as far as the app that takes it cares. */
  text?: string;
  /** Takes it at once, without the sheet. Ask first whether it is there. */
  app?: SocialApp;
};

/** The system's sheet for sending something on. Answers false when the user closed it. */
export type Sharing = {
  share: (content: Shared) => Promise<boolean>;
  shareFile: (content: SharedFile) => Promise<boolean>;
};
