/*
 * Finds out whether the shop is late in repaying the bank or the platform, and returns up to two
 * notices. The facts come from one of two sources: the loan history, or the co-lending state in
 * the store. `useLoanHistoryOverdue` decides which source counts, and the separate debt loads are
 * skipped when it is the loan history.
 */
import {navigate} from '@/base/navigate';
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {NoticeKey} from '@/config/homeItems';
import {openBankApp} from '@/features/money/lending/bankApp';
import {selectPlatformOffer} from '@/features/money/lending/offers';
import {actionsCoLending} from '@/features/money/lending/operations/coLending';
import {LoanPartnerType} from '@/features/money/lending/partners';
import {t} from '@/i18n/i18n';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {useRestaurantId} from '@/store/useRestaurant';
import {Red} from '@/ui/tokens';

import {useRefetchOnFocus} from '../useRefetchOnFocus';
import {useLoanHistoryOverdue} from './loanHistoryOverdue';
import type {Notice} from './notice';

const openBank = () => {
  customTrackEvent({ec: 'colendingNotice', ea: EVENT_ACTION.click});
  return openBankApp();
};

/** Loads the shop's debts to its lenders. `isNeeded`: false if `useLoanHistoryOverdue` loads them already. */
function useDebtLoads(isNeeded: boolean) {
  const dispatch = useAppDispatch();
  const shopId = useRestaurantId();
  const hasPlatformOffer = useAppSelector(state => Boolean(selectPlatformOffer(state)?.id));
  // Hooks can't be called conditionally, so a load is switched off through its id. With
  // `undefined`, the callback below ends before it dispatches, and the changed dependency tells
  // the two cases apart.
  const bankDebtorId = isNeeded ? shopId : undefined;
  // Overdue platform offers are only requested for a shop that has a platform offer with an id.
  const platformDebtorId = isNeeded && hasPlatformOffer ? shopId : undefined;
  useRefetchOnFocus(
    async () => bankDebtorId && dispatch(actionsCoLending.getOutstandingBalance({businessId: bankDebtorId})),
    [bankDebtorId],
  );
  useRefetchOnFocus(
    async () => platformDebtorId && dispatch(actionsCoLending.getOverdueOffers(platformDebtorId)),
    [platformDebtorId],
  );
}

/** Returns a notice for each lender to which the shop owes an overdue repayment. */
export function useRepaymentNotice(): Notice[] {
  const {isOn: usesLoanHistory, currentData: loanHistory} = useLoanHistoryOverdue();
  useDebtLoads(!usesLoanHistory);
  const {value: bankBalance, overdueOffers: platformDebts} = useAppSelector(
    ({coLending}) => coLending.coLendingRepayment,
  );

  // Gives `undefined` while the loan history has no data, which counts as not overdue.
  const isOverdue = (partner: LoanPartnerType) =>
    loanHistory?.loanHistoryOverdue?.some(({partnerType}) => partnerType === partner);
  const owesBank = usesLoanHistory ? isOverdue(LoanPartnerType.CorviBK) : bankBalance?.hasOutstandingBalance;
  // An empty list has length 0, so it gives no notice, just like a missing list.
  const owesPlatform = usesLoanHistory ? isOverdue(LoanPartnerType.QT) : platformDebts?.overdueOffers?.length;

  // Both debts can exist at once. Each notice has its own key, by which `useAlertNoticeData` sorts
  // them.
  const notices: Notice[] = [];
  if (owesBank) {
    notices.push({
      key: NoticeKey.Repayment,
      title: t('coLending.repayment.banner.title'),
      description: t('coLending.repayment.banner.subTitle'),
      icon: 'AlertMoney',
      bgColor: Red[10],
      onPress: openBank,
    });
  }
  if (owesPlatform) {
    notices.push({
      key: NoticeKey.QTRepayment,
      title: t('coLending.repayment.qtBanner.title'),
      description: t('coLending.repayment.qtBanner.subTitle'),
      icon: 'AlertMoney',
      bgColor: Red[10],
      // The target page follows the source of the data: the loan history has its own page within
      // finance.
      onPress: () => {
        if (usesLoanHistory) navigate('finance', {path: '/loan-history'});
        else navigate('colendingQTRepayment');
      },
    });
  }
  return notices;
}
