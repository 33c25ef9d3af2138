/*
 * Turns the shop's commission summary into at most one notice: a red one after the due day, a
 * white one with the amount before that. Both open the same debt page, and users without the
 * finance permission get neither.
 */
import {navigate} from '@/base/navigate';
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {NoticeKey, NoticeStatus} from '@/config/homeItems';
import {dateLib} from '@/i18n/dates';
import {t} from '@/i18n/i18n';
import {formatNumber} from '@/i18n/numbers';
import {useHasPermission} from '@/store/currentReaders';
import {useRestaurant} from '@/store/useRestaurant';
import {Gray, Red} from '@/ui/tokens';

import type {Notice} from './notice';

const openDebts = () => {
  customTrackEvent({ec: 'serviceFeeOverdueNotice', ea: EVENT_ACTION.click});
  navigate('finance', {path: '/debt'});
};

/** Says that the shop owes the platform commission. */
export function useFinanceNotice(): Notice | undefined {
  // The fallback `{}` lets the destructuring work while there is no shop or no summary; the debt
  // then counts as 0.
  const {outstandingBalance, dueTime} = useRestaurant()?.gpSummary ?? {};
  const maySeeMoney = useHasPermission('FINANCE_FINANCE');
  const debt = Number(outstandingBalance ?? 0);
  if (!maySeeMoney || debt <= 0) return undefined;

  // Compares whole days: with a due time of 10 May, 09:00, the shop still gets the warning at
  // 18:00 and the overdue notice from 11 May. Without a due time, a debt stays a warning.
  const isOverdue = dueTime && dateLib().isAfter(dueTime, 'day');
  if (isOverdue) {
    return {
      key: NoticeKey.FinanceOverdue,
      status: NoticeStatus.DANGER,
      title: t('service_fee.banner_title2'),
      description: t('service_fee.banner_sub_title2'),
      icon: 'AlertBill',
      bgColor: Red[10],
      onPress: openDebts,
    };
  }
  return {
    key: NoticeKey.FinanceWarning,
    status: NoticeStatus.WARNING,
    title: t('service_fee.banner_title1'),
    description: t('service_fee.baht', {value: formatNumber(debt, '0,0.00')}),
    icon: 'AlertBill',
    bgColor: Gray.white,
    onPress: openDebts,
  };
}
