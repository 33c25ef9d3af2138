import type {ServerError} from './operation';

/** Returns "401" for the server's message "401 Unauthorized". */
export function statusInMessage(error: ServerError | undefined): string | undefined {
  const start = error?.message.slice(0, 3) ?? '';
  return /^\d+$/.test(start) ? start : undefined;
}
