import {useState} from 'react';

import {t} from '@/i18n/i18n';
import {useAppSelector} from '@/store/hooks';
import {hasPermissionInNamespace} from '@/store/permissionSelectors';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {Gray} from '@/ui/tokens';

import {TabBar} from '../../components/TabBar';
import {RedeemPage} from '../../redeem/RedeemPage';
import {DealReportPage} from '../../report/DealReportPage';

/** Prepaid coupons: redeeming them, and for those who may see it what they have brought in. */
export default function DealPage() {
  const businessId = useAppSelector(state => state.restaurant.value?.id);
  const maySeeReport = useAppSelector(state => hasPermissionInNamespace(state, 'REPORT_DEAL'));
  const [page, setPage] = useState<'REDEEM' | 'REPORT'>('REDEEM');
  return (
    <CustomSafeAreaView style={{backgroundColor: Gray.white}}>
      {maySeeReport && (
        <TabBar
          onSelect={setPage}
          selected={page}
          tabs={[
            {value: 'REDEEM', text: t('deal.redeem.redeem')},
            {value: 'REPORT', text: t('deal.report.report')},
          ]}
          testID="deal"
        />
      )}
      {/* Another shop begins anew: a question about a coupon of the one before goes with it. */}
      {maySeeReport && page === 'REPORT' ? (
        <DealReportPage key={businessId} />
      ) : (
        <RedeemPage key={businessId} businessId={businessId} />
      )}
    </CustomSafeAreaView>
  );
}
