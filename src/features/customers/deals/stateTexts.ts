import {dealState} from '@/base/constants/promotions';
import {formatDate} from '@/i18n/dates';
import {t} from '@/i18n/i18n';

/** The name of a state; its number for one that the app doesn't know. */
export function mapDealState(state?: number | null): string {
  switch (state) {
    case dealState.CANCEL:
      return t('deal.state.canceled');
    case dealState.PAID:
      return t('deal.state.purchased');
    case dealState.REDEMPTION:
      return t('deal.state.redeemed');
    case dealState.EXPIRE:
      return t('deal.state.expired');
    default:
      return String(state ?? '');
  }
}

export const branchText = (branch?: string | null) => (branch ? t('deal.branch', {value: branch}) : '');

/** For the texts that name a moment. */
export const toDateTimeParams = (time: number | null | undefined, format: string) => ({
  date: formatDate(time, format),
  time: formatDate(time, 'HH:mm'),
});
