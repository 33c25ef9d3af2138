import {dealState} from '@/base/constants/promotions';
import {formatDate} from '@/i18n/dates';
import {t} from '@/i18n/i18n';

/** Returns the name of a state, or its number if the app doesn't know the state. */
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

/** Returns the parameters for texts with a date and a time. */
export const toDateTimeParams = (time: number | null | undefined, dateFormat: string) => ({
  date: formatDate(time, dateFormat),
  time: formatDate(time, 'HH:mm'),
});
