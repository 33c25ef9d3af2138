import type {Exchange, ServerError} from './operation';

/** An HTTP status that says no, or an answer that can't be read. */
export class HttpFailure extends Error {
  constructor(
    message: string,
    readonly status: number,
    readonly exchange: Exchange,
    /** What a refusal said: a plain text, or the errors of a JSON body. Absent when a success can't be read. */
    readonly refusal?: string | ServerError[],
  ) {
    super(message);
  }

  get errors(): ServerError[] {
    return Array.isArray(this.refusal) ? this.refusal : [];
  }
}

/** Nobody answered, or not in time. */
export class NoAnswer extends Error {}

/** Errors in a successful response. */
export class AnsweredErrors extends Error {
  constructor(
    readonly first: ServerError,
    readonly exchange: Exchange,
  ) {
    super(first.message);
  }
}

/** A change was answered with nothing: nobody knows whether it was made. */
export class NoOutcome extends AnsweredErrors {}
