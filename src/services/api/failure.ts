import {isAxiosError} from 'axios';

import {isRecord} from '@/base/shape';
import type {ApiErrorDetails} from './state/errorPopup';

/** A failure that has the content of its own error popup, such as the failure of a GraphQL request. */
export abstract class WordedFailure extends Error {
  abstract readonly popup: ApiErrorDetails;
}

/** Returns the HTTP status of a failed REST request, if a response came. */
export const statusOf = (failure: unknown) => (isAxiosError(failure) ? failure.response?.status : undefined);

/** True if no response to a REST request came, or not in time. */
export const isRestUnanswered = (failure: unknown) => isAxiosError(failure) && !failure.response;

export const isUnauthorized = (failure: unknown) => statusOf(failure) === 401;

/** Returns the error of the phone's network layer, such as "timeout". React Native keeps it in a private field. */
export function networkErrorText(request: unknown) {
  const {_response: errorText}: Record<string, unknown> = isRecord(request) ? request : {};
  return typeof errorText === 'string' ? errorText : 'Undefined response';
}

/** True if a REST request has timed out. On Android, only `networkErrorText` tells this from a broken connection. */
export const isTimeout = (failure: unknown) =>
  isAxiosError(failure) &&
  !failure.response &&
  (failure.code === 'ECONNABORTED' || networkErrorText(failure.request) === 'timeout');

/** True for the HTTP statuses of a server that is too busy for the request. A retry may succeed. */
export const isBusyStatus = (status: number) => status === 408 || status === 429;

/** True if the server has refused a REST request, or the token refresh before it. A retry wouldn't help. */
export function isRestRefused(failure: unknown): boolean {
  const cause = failure instanceof Error ? failure.cause : undefined;
  const status = statusOf(failure) ?? statusOf(cause) ?? 0;
  return status >= 400 && status < 500 && !isBusyStatus(status);
}

export const messageOf = (failure: unknown) => (failure instanceof Error ? failure.message : '');
