import type {Exchange, ServerError} from './operation';

/** The HTTP status is an error, or the response can't be read. */
export class HttpFailure extends Error {
  constructor(
    message: string,
    readonly status: number,
    readonly exchange: Exchange,
    /**
     * The errors in an error response, or its text. `undefined` if the status is a success, but the response
     * unreadable.
     */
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

/** The response to a mutation has neither errors nor a result. The server may have made the change anyway. */
export class EmptyResult extends ErrorsInResponse {}
