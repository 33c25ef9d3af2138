/** The data of a request that the signer needs. */
export type RequestDescriptor = {httpMethod: string; url: string; headers: Record<string, string>};

export type RootConstants = {ROOT_STATE_NO: unknown; ROOT_STATE_YES: unknown; ROOT_STATE_UNSUPPORTED: unknown};

/** The closed native module that signs requests. In builds without it, all calls but `isPresent` fail. */
export type Signer = {
  isPresent: () => boolean;
  /** Resolves when the signer is ready. `app`: the app's short name. */
  start: (app: string) => Promise<unknown>;
  /** Returns the headers that prove to the server that the request comes from this app. */
  sign: (request: RequestDescriptor) => Promise<{headers: Record<string, string>}>;
  /** Tells whether the device is rooted, on Android only. `check` returns one of the `constants`. */
  root?: {check: () => Promise<unknown>; constants: () => Promise<RootConstants | undefined>};
};
