import {isBusyStatus, isRestRefused, isRestUnanswered, statusOf, WordedFailure} from '@/services/api/failure';
import type {ApiErrorDetails} from '@/services/api/state/errorPopup';

/** The error that every failed GraphQL request throws. */
export class THandleErrorResponse extends WordedFailure {
  override readonly name = 'THandleErrorResponse';
  readonly errorMessage: string;

  constructor(
    message: string,
    readonly statusCode: string,
    readonly time: string,
    readonly appVersion: string,
    readonly requestId: string,
    readonly traceId: string,
    readonly apiRequest: string,
    /** True if no response came, or a response without a result. The server may have made the change anyway. */
    readonly isUnanswered = false,
    /** What the error popup tells staff. Without it, the popup shows a general apology. */
    readonly explanation?: string,
  ) {
    super(message);
    this.errorMessage = message;
  }

  get popup() {
    return mapErrorToAlert(this);
  }
}

/** Returns the content of the error popup, for `actionsErrorPopup.showApiErrorPopup`. */
export const mapErrorToAlert = ({
  statusCode,
  requestId,
  traceId,
  message,
  apiRequest,
  explanation,
}: THandleErrorResponse): ApiErrorDetails => ({
  code: statusCode,
  requestId,
  traceId,
  messageError: message,
  apiRequest,
  explanation,
});

// The functions below also take the failures of REST requests.

/** Returns the HTTP status of a failed request, or NaN if there is none. */
const numericStatusOf = (failure: unknown) =>
  Number(failure instanceof THandleErrorResponse ? failure.statusCode : statusOf(failure));

/** True if no response came, or a response without a result. The server may have made the change anyway. */
export const isUnanswered = (failure: unknown) =>
  failure instanceof THandleErrorResponse ? failure.isUnanswered : isRestUnanswered(failure);

/** True if the server doesn't have the record (404). */
export const isNotFound = (failure: unknown) => numericStatusOf(failure) === 404;

/** True if `isUnanswered`, or if the server has failed (5xx). A retry may succeed. */
export const isServerUnavailable = (failure: unknown) => isUnanswered(failure) || numericStatusOf(failure) >= 500;

/** True if the server is too busy for the request (408, 429). It has changed nothing, and a retry may succeed. */
export const isServerBusy = (failure: unknown) => isBusyStatus(numericStatusOf(failure));

/**
 * True if the server has refused the request. It has changed nothing, and a retry wouldn't help. For GraphQL, each
 * error in a response counts as a refusal, unless its status is 5xx, 408 or 429.
 */
export const isRefused = (failure: unknown) =>
  failure instanceof THandleErrorResponse
    ? !isServerUnavailable(failure) && !isServerBusy(failure)
    : isRestRefused(failure);
