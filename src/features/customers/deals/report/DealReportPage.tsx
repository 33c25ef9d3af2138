import {useEffect, useEffectEvent, useState} from 'react';
import {View} from 'react-native';

import {dealState} from '@/base/constants/promotions';
import {t} from '@/i18n/i18n';
import {ReportPicker} from '@/shared/reports/ReportPicker';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsBranch} from '@/store/operations/branch';
import {FocusAwareRefreshControl} from '@/ui/FocusAwareRefreshControl';
import {LoadingMore} from '@/ui/LoadingMore';
import {NoRows} from '@/ui/NoRows';
import {ScrollView} from '@/ui/ScrollView';
import {Tabs} from '@/ui/Tabs';

import {DealItem} from '../components/DealItem';
import {NoResults} from '../components/NoResults';
import {actionsDeal} from '../operations/deal';
import {DealReportHeader} from './DealReportHeader';
import {loadCoupons, loadReport} from './loadReport';
import {useNearEnd} from './useNearEnd';

const tabs = () => [
  {value: dealState.REDEMPTION, text: t('deal.report.tabs.redeemed')},
  {value: dealState.PAID, text: t('deal.report.tabs.purchased')},
  {value: dealState.CANCEL, text: t('deal.report.tabs.canceled')},
  {value: dealState.EXPIRE, text: t('deal.report.tabs.expired')},
];

type DealState = (typeof dealState)[keyof typeof dealState];

/** What became of the coupons of a period, in one branch or in all. */
export function DealReportPage() {
  const dispatch = useAppDispatch();
  const isFetching = useAppSelector(state => state.deal.dealHistory.isFetching);
  const [tab, setTab] = useState<DealState>(dealState.REDEMPTION);

  const load = () => dispatch(loadReport(tab));
  const open = useEffectEvent(load);
  useEffect(() => {
    open();
    // The branch chosen here is nobody else's.
    return () => void dispatch(actionsBranch.resetBranchToCurrentRestaurant());
  }, [dispatch]);

  const nearEnd = useNearEnd(() => {
    if (!isFetching) void dispatch(actionsDeal.loadMoreDealHistory());
  });
  return (
    <>
      <ReportPicker canPickToday canSelectAll onSave={load} permission="DEAL_DEAL" testID="dealReport" />
      <ScrollView
        {...nearEnd}
        refreshControl={<FocusAwareRefreshControl onRefresh={load} refreshing={false} />}
        stickyHeaderIndices={[1]}
        testID="dealReport_page"
      >
        <DealReportHeader />
        <Tabs
          onSelect={selected => {
            setTab(selected);
            dispatch(loadCoupons(selected));
          }}
          selected={tab}
          tabs={tabs()}
          testID="dealReport"
        />
        <DealList reload={load} />
      </ScrollView>
    </>
  );
}

function DealList({reload}: {reload: () => void}) {
  const {value, isFetching, hasFailed} = useAppSelector(state => state.deal.dealHistory);
  return (
    <View>
      {value.items.map((coupon, index) => (
        // The server may send a coupon twice.
        <DealItem key={index} displayState item={coupon} />
      ))}
      <LoadingMore isFetching={isFetching} />
      {value.items.length === 0 && (
        <NoRows {...{isFetching, hasFailed}} retry={reload}>
          <NoResults />
        </NoRows>
      )}
    </View>
  );
}
