export type CustomContext = {
  /** A popup tells of failed changes, not of failed questions, whose page tells it. This says otherwise. */
  showDefaultAlert?: boolean;
};

/** One call on its way through the links. A link that changes it passes a changed copy on. */
export type Operation = {
  name?: string;
  type?: string;
  /** The whole document, sent only when the gateway asks for it. */
  text: string;
  sendsText?: boolean;
  hash?: string;
  variables: object;
  headers?: Record<string, string>;
  accessToken?: string;
  fetchOptions?: {signal?: AbortSignal};
  customContext?: CustomContext;
};

export type ServerError = {message: string; extensions?: {code?: unknown} | null};

/** Tells one exchange from the others, in reports and in the 401 rules. */
export type Exchange = {requestId?: string; traceId: string; sentToken?: string};

export type Answer = {data?: unknown; errors: ServerError[]; exchange: Exchange};

export type Send = (operation: Operation) => Promise<Answer>;

export type Link = (operation: Operation, next: Send) => Promise<Answer>;
