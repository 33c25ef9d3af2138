import {errorReports} from '@/base/errorReports';
import {facts} from '@/device/facts';
import {formatDate} from '@/i18n/dates';
import {explain} from '@/services/api/explanation';
import {isRestRefused, isRestUnanswered, statusOf, WordedFailure} from '@/services/api/failure';
import type {ApiErrorDetails} from '@/services/api/state/errorPopup';
import type {Exchange} from './operation';
import {statusInMessage} from './statusInMessage';
import {EmptyResult, ErrorsInResponse, HttpFailure, NoAnswer} from './transportFailures';

type Details = {
  message: string;
  /** The HTTP status, or the digits at the start of the server's message, or "Unknown". */
  statusCode: string;
  serverMessage?: string;
};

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

function detailsOf(failure: unknown): Details {
  if (failure instanceof ErrorsInResponse) {
    const {message} = failure.first;
    return {message, statusCode: statusInMessage(failure.first) ?? 'Unknown', serverMessage: message};
  }
  if (failure instanceof HttpFailure && failure.errorBody !== undefined) {
    const {errorBody} = failure;
    const statusCode = String(failure.status);
    // Plain text is the page of a proxy, for example. Staff wouldn't understand it, so it is no `serverMessage`.
    if (typeof errorBody === 'string') return {message: errorBody, statusCode};
    const serverMessage = errorBody[0]?.message;
    return {message: serverMessage ?? failure.message, statusCode, serverMessage};
  }
  return {message: failure instanceof Error ? failure.message : '', statusCode: 'Unknown'};
}

/** Returns the ids and the access token of a request, if a response came. */
export const exchangeOf = (failure: unknown): Partial<Exchange> =>
  failure instanceof HttpFailure || failure instanceof ErrorsInResponse ? failure.exchange : {};

/** Reports a failure, and returns the error to throw. `apiRequest`: name of the operation. */
export function handleError(failure: unknown, apiRequest = ''): THandleErrorResponse {
  const {message, statusCode, serverMessage} = detailsOf(failure);
  const {requestId = '', traceId = ''} = exchangeOf(failure);

  const report = new Error(`${statusCode} - ${message}`);
  report.name = 'GraphqlError';
  errorReports.recordError(report);

  // An unreadable response comes from the network, such as the sign-in page of a public Wi-Fi.
  const isUnreadable = failure instanceof HttpFailure && !failure.errorBody;
  const isServerUnreached = failure instanceof NoAnswer || isUnreadable;
  return new THandleErrorResponse(
    message,
    statusCode,
    formatDate(new Date(), 'DD/MM/YYYY HH:mm:ss'),
    facts.appVersion,
    requestId,
    traceId,
    apiRequest,
    isServerUnreached || failure instanceof EmptyResult,
    explain(isServerUnreached ? undefined : statusCode, serverMessage),
  );
}

/** True if no response came, or a response without a result. The server may have made the change anyway. */
export const isUnanswered = (failure: unknown) =>
  failure instanceof THandleErrorResponse ? failure.isUnanswered : isRestUnanswered(failure);

/** True if the server doesn't have the record (404). */
export const isNotFound = (failure: unknown) =>
  failure instanceof THandleErrorResponse ? failure.statusCode === '404' : statusOf(failure) === 404;

/** True if no response came, or the server has failed (5xx). A retry may succeed. */
export function isServerUnavailable(failure: unknown): boolean {
  if (!(failure instanceof THandleErrorResponse)) return isRestUnanswered(failure) || Number(statusOf(failure)) >= 500;
  return failure.isUnanswered || Number(failure.statusCode) >= 500;
}

/** True if the server is too busy for the request (408, 429). It has changed nothing, and a retry may succeed. */
export const isServerBusy = (failure: unknown) =>
  [408, 429].includes(Number(failure instanceof THandleErrorResponse ? failure.statusCode : statusOf(failure)));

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

/**
 * True if the server has refused the request. It has changed nothing, and a retry wouldn't help. For GraphQL, each
 * error in a response counts as a refusal, unless its status is 5xx, 408 or 429.
 */
export const isRefused = (failure: unknown) =>
  failure instanceof THandleErrorResponse
    ? !isServerUnavailable(failure) && !isServerBusy(failure)
    : isRestRefused(failure);
