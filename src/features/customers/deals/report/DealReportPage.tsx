/*
 * Lists the coupons of a branch and period, below their totals and a tab for each state. Picking a
 * date calls `load`, whose thunks read the period from the store, so the date isn't passed along.
 * Another branch, shop or day loads both coupons and totals, while another tab loads just the
 * coupons. The results come back through the store, where the header and the list read them.
 */
import {type ReactNode, useState} from 'react';
import {View} from 'react-native';

import {dealState} from '@/base/constants/promotions';
import {fireAndForget} from '@/base/fireAndForget';
import {useLoad} from '@/base/useLoad';
import {t} from '@/i18n/i18n';
import {useToday} from '@/i18n/useToday';
import {ReportPicker} from '@/shared/reports/ReportPicker';
import {useReportBranch} from '@/shared/reports/useReportBranch';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {useShopIfManaged} from '@/store/OneShop';
import {FocusAwareRefreshControl} from '@/ui/FocusAwareRefreshControl';
import {NoRows} from '@/ui/NoRows';
import {ScrollView} from '@/ui/ScrollView';
import {Tabs} from '@/ui/Tabs';
import {useNextPageProps} from '@/ui/useNextPageProps';

import {DealItem} from '../components/DealItem';
import {NoResults} from '../components/NoResults';
import {actionsDeal} from '../operations/deal';
import {DealReportHeader} from './DealReportHeader';
import {loadCoupons, loadReport} from './loadReport';
import {useNearEnd} from './useNearEnd';

/**
 * A function, so that the texts are translated at each render. A constant would keep the language
 * in use when the module was loaded.
 */
const getTabs = () => [
  {value: dealState.REDEMPTION, text: t('deal.report.tabs.redeemed')},
  {value: dealState.PAID, text: t('deal.report.tabs.purchased')},
  {value: dealState.CANCEL, text: t('deal.report.tabs.canceled')},
  {value: dealState.EXPIRE, text: t('deal.report.tabs.expired')},
];

type DealState = (typeof dealState)[keyof typeof dealState];

/** The coupons of a period by state, for one branch or all. */
export function DealReportPage() {
  const dispatch = useAppDispatch();
  const [branch, selectBranch] = useReportBranch();
  const {items} = useAppSelector(state => state.deal.dealHistory.value);
  const [tab, setTab] = useState<DealState>(dealState.REDEMPTION);

  // The store clears the coupons when staff open another shop. This id is undefined until staff come back. Then the
  // coupons are loaded again.
  const managedShopId = useShopIfManaged()?.id;
  // `tab` is deliberately not among the dependencies: `onSelect` below loads the coupons itself,
  // and with `tab` here each press would load them twice and the totals again. Without a managed
  // shop, nothing is dispatched.
  const [load] = useLoad(
    async () => managedShopId && dispatch(loadReport(branch.id, tab)),
    [managedShopId, branch.id, useToday()],
  );
  const {onEndReached, ListFooterComponent: footer} = useNextPageProps(items, () =>
    dispatch(actionsDeal.loadMoreDealHistory()),
  );
  // The page is a `ScrollView`, which doesn't call `onEndReached` as a list does.
  const nearEndProps = useNearEnd(onEndReached);
  // The sticky index counts the direct children of the `ScrollView`: 0 is the header and 1 the
  // tabs. A new child above the tabs must raise it.
  return (
    <>
      <ReportPicker
        branch={branch}
        canPickToday
        canSelectAll
        onSelectBranch={selectBranch}
        onSelectDate={load}
        permission="DEAL_DEAL"
        testID="dealReport"
      />
      <ScrollView
        {...nearEndProps}
        refreshControl={<FocusAwareRefreshControl onRefresh={load} />}
        stickyHeaderIndices={[1]}
        testID="dealReport_page"
      >
        <DealReportHeader />
        <Tabs
          onSelect={selected => {
            setTab(selected);
            // Takes `selected`, because `tab` keeps its old value until the next render and would
            // load the coupons of the tab just left.
            fireAndForget(dispatch(loadCoupons(branch.id, selected)));
          }}
          selected={tab}
          tabs={getTabs()}
          testID="dealReport"
        />
        <DealList footer={footer} reload={load} />
      </ScrollView>
    </>
  );
}

/**
 * The footer for further pages appears only below existing rows. An empty list goes to `NoRows`
 * with the state of the request, and its retry is the full `load`, so the totals are fetched again
 * too.
 */
function DealList({footer, reload}: {footer: ReactNode; reload: () => void}) {
  const {value, isFetching, hasFailed} = useAppSelector(state => state.deal.dealHistory);
  return (
    <View>
      {value.items.map((coupon, index) => (
        // The server may send a coupon twice.
        <DealItem key={index} displayState item={coupon} />
      ))}
      {value.items.length > 0 ? (
        footer
      ) : (
        <NoRows {...{isFetching, hasFailed}} retry={reload}>
          <NoResults />
        </NoRows>
      )}
    </View>
  );
}
