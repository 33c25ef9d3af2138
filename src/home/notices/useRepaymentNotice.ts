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

/** Loads what the shop owes its lenders, where the loan history doesn't tell it. */
function useFreshDebts(isTold: boolean) {
  const dispatch = useAppDispatch();
  const businessId = useRestaurantId();
  const owing = isTold ? undefined : businessId;
  const hasPlatformLoan = useAppSelector(state => Boolean(selectPlatformOffer(state)?.id));
  useRefetchOnFocus(
    async () => owing && dispatch(actionsCoLending.getOutstandingBalance({businessId: owing})),
    [owing],
  );
  const ofPlatform = hasPlatformLoan ? owing : undefined;
  useRefetchOnFocus(async () => ofPlatform && dispatch(actionsCoLending.getOverdueOffers(ofPlatform)), [ofPlatform]);
}

/** What the shop has set aside for its loans falls short: one notice for each lender. */
export function useRepaymentNotice(): Notice[] {
  const {isOn: isConsolidated, currentData} = useLoanHistoryOverdue();
  useFreshDebts(isConsolidated);
  const {value: balance, overdueOffers} = useAppSelector(({coLending}) => coLending.coLendingRepayment);

  const isOverdue = (partner: LoanPartnerType) =>
    currentData?.loanHistoryOverdue?.some(({partnerType}) => partnerType === partner);
  const owesBank = isConsolidated ? isOverdue(LoanPartnerType.CorviBK) : balance?.hasOutstandingBalance;
  const owesPlatform = isConsolidated ? isOverdue(LoanPartnerType.QT) : overdueOffers?.overdueOffers?.length;

  const notice = {icon: 'AlertMoney', bgColor: Red[10]};
  return [
    ...(owesBank
      ? [
          {
            ...notice,
            key: NoticeKey.Repayment,
            title: t('coLending.repayment.banner.title'),
            description: t('coLending.repayment.banner.subTitle'),
            onPress: openBank,
          },
        ]
      : []),
    ...(owesPlatform
      ? [
          {
            ...notice,
            key: NoticeKey.QTRepayment,
            title: t('coLending.repayment.qtBanner.title'),
            description: t('coLending.repayment.qtBanner.subTitle'),
            onPress: () =>
              isConsolidated ? navigate('finance', {path: '/loan-history'}) : navigate('colendingQTRepayment'),
          },
        ]
      : []),
  ];
}
