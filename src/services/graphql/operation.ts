/** One request. On its way to the server, it passes a chain of links. */
export type Operation = {
  name?: string;
  type?: string;
  /** The document with its fragments. Normally only its hash is sent. */
  text: string;
  /** True if the gateway doesn't know the hash, and needs the text. */
  sendsText?: boolean;
  hash?: string;
  variables: object;
  headers?: Record<string, string>;
  accessToken?: string;
  fetchOptions?: {signal?: AbortSignal};
};

export type ServerError = {message: string; extensions?: {code?: unknown} | null};

/**
 * The ids of a request for error reports. `sentToken`: its access token, which tells whether a 401 concerns the present
 * session.
 */
export type Exchange = {requestId?: string; traceId: string; sentToken?: string};

export type GraphqlResponse = {data?: unknown; errors: ServerError[]; exchange: Exchange};

export type Send = (operation: Operation) => Promise<GraphqlResponse>;

/** One step of the chain, such as adding the access token. Passes the operation, or a changed copy, to `next`. */
export type Link = (operation: Operation, next: Send) => Promise<GraphqlResponse>;
