import type {ServerError} from './operation';

/** Returns the status with which the message of a server error may begin: "401" for "401 Unauthorized". */
export function statusInMessage(error: ServerError | undefined): string | undefined {
  const start = error?.message.slice(0, 3) ?? '';
  return /^\d+$/.test(start) ? start : undefined;
}
