import {formatDate} from '@/i18n/dates';
import {Locale} from '@/i18n/locale';

/** Returns the key under which the store has the history of a range: its first day, such as "2026-12-29". */
export const dayKey = (firstDay: Date | string) => formatDate(firstDay, 'YYYY-MM-DD', Locale.EN);
