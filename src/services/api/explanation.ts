import {t} from '@/i18n/i18n';

/**
 * Returns what the error popup tells staff about a failed request, or `undefined` if it should show its general
 * apology. Pass no `status` if no response came.
 */
export function explain(status: string | undefined, serverMessage: string | undefined): string | undefined {
  if (status === undefined) return t('error.timeout');
  // With a 401 the session has ended, and the server's message doesn't help staff.
  const isRefusal = /^4\d\d$/.test(status) && status !== '401';
  if (!isRefusal) return undefined;
  return withoutStatus(serverMessage ?? '') || undefined;
}

/** Returns "Name is taken" for "409: Name is taken". */
const withoutStatus = (serverMessage: string) => serverMessage.replace(/^\d{3}\b[\s:–-]*/, '');
