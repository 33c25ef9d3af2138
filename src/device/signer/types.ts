/** A request as the signer is told about it. */
export type RequestDescriptor = {httpMethod: string; url: string; headers: Record<string, string>};

export type RootConstants = {ROOT_STATE_NO: unknown; ROOT_STATE_YES: unknown; ROOT_STATE_UNSUPPORTED: unknown};

/** The closed module that signs requests. A device may come without it: then each call fails and says so. */
export type Signer = {
  isPresent: () => boolean;
  /** Completes when the signer is ready for the app of that short name. */
  start: (app: string) => Promise<unknown>;
  /** Gives the headers that prove where the request comes from. */
  sign: (request: RequestDescriptor) => Promise<{headers: Record<string, string>}>;
  /** Whether the device is rooted, as one of the constants. Only Android can tell. */
  root?: {check: () => Promise<unknown>; constants: () => Promise<RootConstants | undefined>};
};
