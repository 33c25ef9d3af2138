import type {ComponentType, Ref} from 'react';

/** After this time, the service counts as unreachable. */
export const MAX_LOAD_MS = 10_000;

export type CaptchaHandle = {
  /** Starts the check. The user has to do something only if the service is in doubt. */
  open: () => void;
};

type Props = {
  ref?: Ref<CaptchaHandle>;
  siteKey: string;
  /** The address of a page on the site that `siteKey` belongs to. Only phones need it. */
  baseUrl: string;
  onVerify: (token: string) => void;
  onError: (error: unknown) => void;
};

/** Checks that the user is no robot. Takes no space on the screen. */
export type CaptchaWidget = ComponentType<Props>;
