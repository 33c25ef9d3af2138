import type {ComponentType, Ref} from 'react';

/** Milliseconds until the service counts as out of reach. */
export const LONGEST_LOAD = 10_000;

export type CaptchaHandle = {
  /** Runs the check; the user sees something only when the service has doubts. */
  open: () => void;
};

type Props = {
  ref?: Ref<CaptchaHandle>;
  siteKey: string;
  /** A page of the site that the key belongs to. */
  baseUrl: string;
  onVerify: (token: string) => void;
  onError: (error: unknown) => void;
};

/** Tells people from programs. It takes no room. */
export type CaptchaWidget = ComponentType<Props>;
