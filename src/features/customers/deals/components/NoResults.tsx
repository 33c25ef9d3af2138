/*
 * Shows the translated "no results" text of the deals as an empty list.
 */
import {t} from '@/i18n/i18n';
import {EmptyList} from '@/ui/EmptyList';

export const NoResults = () => <EmptyList text={t('deal.noResultsFound')} />;
