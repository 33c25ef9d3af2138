import type {Exchange, ServerError} from './operation';

/** A response came, but the request has failed. */
export abstract class ResponseFailure extends Error {
  constructor(
    message: string,
    readonly exchange: Exchange,
  ) {
    super(message);
  }
}

/** The HTTP status is an error, or the response can't be read. */
export class HttpFailure extends ResponseFailure {
  constructor(
    message: string,
    readonly status: number,
    exchange: Exchange,
    /**
     * The errors in an error response, or its text. `undefined` if the status is a success, but the response
     * unreadable.
     */
    readonly errorBody?: string | ServerError[],
  ) {
    super(message, exchange);
  }

  get errors(): ServerError[] {
    return Array.isArray(this.errorBody) ? this.errorBody : [];
  }
}

/** No response came, or not in time. */
export class NoAnswer extends Error {}

/** A response with the status 200 contains errors. */
export class ErrorsInResponse extends ResponseFailure {
  constructor(
    readonly first: ServerError,
    exchange: Exchange,
  ) {
    super(first.message, exchange);
  }
}

/** The response to a mutation has neither errors nor a result. The server may have made the change anyway. */
export class EmptyResult extends ResponseFailure {
  constructor(exchange: Exchange) {
    super('No data presented in the GraphQL response', exchange);
  }
}
