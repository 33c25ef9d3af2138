import type {ServerError} from './operation';

/** Server errors may begin with a status: "401 Unauthorized". */
export function statusInMessage(error: ServerError | undefined): string | undefined {
  const start = error?.message.slice(0, 3) ?? '';
  return /^\d+$/.test(start) ? start : undefined;
}
