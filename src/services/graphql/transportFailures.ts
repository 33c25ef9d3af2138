import type {Exchange, ServerError} from './operation';

/** Thrown if the HTTP status is an error, or if the response can't be read. */
export class HttpFailure extends Error {
  constructor(
    message: string,
    readonly status: number,
    readonly exchange: Exchange,
    /** The body of an error response: a plain text, or its list of errors. `undefined` if a success can't be read. */
    readonly refusal?: string | ServerError[],
  ) {
    super(message);
  }

  get errors(): ServerError[] {
    return Array.isArray(this.refusal) ? this.refusal : [];
  }
}

/** Thrown if no response came, or not in time. */
export class NoAnswer extends Error {}

/** Thrown if a response with the HTTP status 200 contains errors. `first`: the first one. */
export class AnsweredErrors extends Error {
  constructor(
    readonly first: ServerError,
    readonly exchange: Exchange,
  ) {
    super(first.message);
  }
}

/** Thrown if the response to a mutation contains no result. The server may have made the change all the same. */
export class NoOutcome extends AnsweredErrors {}
