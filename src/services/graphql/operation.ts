export type CustomContext = {
  /** Whether an error popup shows a failure. By default true for mutations, and false for queries. */
  showDefaultAlert?: boolean;
};

/** One request on its way through the links. A link passes a changed copy on, and never changes the record itself. */
export type Operation = {
  name?: string;
  type?: string;
  /** The document with its fragments. Normally only its hash is sent. */
  text: string;
  /** True if the text has to be sent, too, since the gateway doesn't know the hash. */
  sendsText?: boolean;
  hash?: string;
  variables: object;
  headers?: Record<string, string>;
  accessToken?: string;
  fetchOptions?: {signal?: AbortSignal};
  customContext?: CustomContext;
};

export type ServerError = {message: string; extensions?: {code?: unknown} | null};

/** `requestId`, `traceId`: ids for error reports. `sentToken`: the access token that the request was sent with. */
export type Exchange = {requestId?: string; traceId: string; sentToken?: string};

export type Answer = {data?: unknown; errors: ServerError[]; exchange: Exchange};

export type Send = (operation: Operation) => Promise<Answer>;

/** One step on the way to the server. It calls `next` to pass the operation on. */
export type Link = (operation: Operation, next: Send) => Promise<Answer>;
