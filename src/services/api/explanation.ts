import {t} from '@/i18n/i18n';

/**
 * What staff read of a failed call in place of the apology: why the server refuses, in its own words and without the
 * number before them, or that nobody answered. Of a session that has ended the server says nothing that helps them.
 */
export function explain(status: string | undefined, words: string | undefined): string | undefined {
  if (status === undefined) return t('error.timeout');
  return /^4(?!01)\d\d$/.test(status) ? words?.replace(/^\d{3}\b[\s:–-]*/, '') || undefined : undefined;
}
