import type {Exchange, ServerError} from './operation';

/** The HTTP status is an error, or the response can't be read. */
export class HttpFailure extends Error {
  constructor(
    message: string,
    readonly status: number,
    readonly exchange: Exchange,
    /** The text or the errors in an error response. `undefined` if a success can't be read. */
    readonly errorBody?: string | ServerError[],
  ) {
    super(message);
  }

  get errors(): ServerError[] {
    return Array.isArray(this.errorBody) ? this.errorBody : [];
  }
}

/** No response came, or not in time. */
export class NoAnswer extends Error {}

/** A response with the status 200 contains errors. */
export class ErrorsInResponse extends Error {
  constructor(
    readonly first: ServerError,
    readonly exchange: Exchange,
  ) {
    super(first.message);
  }
}

/** The response to a mutation has no result. The server may have made the change anyway. */
export class EmptyResult extends ErrorsInResponse {}
