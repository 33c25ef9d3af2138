import type {ComponentType, Ref} from 'react';

/** Milliseconds after which the service counts as unreachable. */
export const LONGEST_LOAD = 10_000;

export type CaptchaHandle = {
  /** Starts the check. The user has to do something only if the service is in doubt. */
  open: () => void;
};

type Props = {
  ref?: Ref<CaptchaHandle>;
  siteKey: string;
  /** The address of a page on the site that `siteKey` belongs to. */
  baseUrl: string;
  onVerify: (token: string) => void;
  onError: (error: unknown) => void;
};

/** Checks that the user is no robot. Takes no space on the screen. */
export type CaptchaWidget = ComponentType<Props>;
