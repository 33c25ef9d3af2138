/*
 * Builds the controls above the order list and writes each confirmed choice to the store. A branch
 * goes into the order history filter, and a range of days goes through `chooseDays`. Nothing here
 * requests orders after a choice: the history screen has an effect that depends on the branch, the
 * date range and the filter, and it reloads when one of them changes. The components themselves
 * only remember whether their sheet is open.
 */
import {type ReactNode, useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {formatDate} from '@/i18n/dates';
import {BranchBottomSheet} from '@/shared/shop/BranchBottomSheet';
import {businessSelectors} from '@/store/businessSelectors';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import type {DateRange} from '@/store/state/dateRange';
import {Gray, Space} from '@/ui/tokens';

import {FilterButton} from '../../components/FilterButton';
import {chooseDays, historyBranch} from '../../reloadHistory';
import {actionsOrderHistoryFilter} from '../../state/orderHistoryFilter';
import RangePicker from '../RangePicker/RangePicker';
import {Banner} from './Banner';
import {ComplaintButton} from './ComplaintButton';
import {EmailReport, EmailReportHint} from './EmailReport';
import {OrderFilter} from './OrderFilter';
import {StatisticHeader} from './StatisticHeader';

const Row = ({children}: {children: ReactNode}) => <View style={styles.row}>{children}</View>;

function ChosenBranch() {
  const [isOpen, setIsOpen] = useState(false);
  const dispatch = useAppDispatch();
  // Name and id are selected one by one, so a change to another field of the branch doesn't render
  // this again.
  const name = useAppSelector(state => historyBranch(state).name);
  const chosenId = useAppSelector(state => historyBranch(state).id);
  const managedId = useAppSelector(state => state.restaurant.value?.id);
  return (
    <>
      <Row>
        <FilterButton text={name} onPress={() => setIsOpen(true)} testID="orderHistory_branch" />
      </Row>
      <BranchBottomSheet
        visible={isOpen}
        chosenId={chosenId}
        permission="ONLINEORDER_HISTORY"
        onCloseModal={branch => {
          setIsOpen(false);
          // Closing the sheet without a choice passes no branch, and the filter stays as it was. A
          // chosen branch is stored together with the id of the shop that is managed at that
          // moment.
          if (branch)
            dispatch(actionsOrderHistoryFilter.setOrderHistoryFilter({branch: {...branch, managedShopId: managedId}}));
        }}
      />
    </>
  );
}

/**
 * Also used to compare days, so the format must not contain a time. Otherwise a range within one
 * day would show two texts.
 */
const dayText = (date: Date) => formatDate(date, 'D MMMM YYYY');

function ChosenRange() {
  const dispatch = useAppDispatch();
  const [isOpen, setIsOpen] = useState(false);
  const dateRange = useAppSelector(state => state.dateRange);
  // The set drops a repeated text: 5 March to 5 March shows as one date, while 5 March to 7 March
  // shows both with a dash. A set keeps the order of insertion, so the first day stays in front.
  const days = new Set([dayText(dateRange.startDate), dayText(dateRange.endDate)]);

  const choose = (range: DateRange) => {
    dispatch(chooseDays(range));
    setIsOpen(false);
  };
  return (
    <>
      <FilterButton text={[...days].join(' - ')} onPress={() => setIsOpen(true)} testID="orderHistory_range" />
      <RangePicker
        // Remount the picker when the first day changes. Otherwise it would keep the days that staff picked before.
        key={dateRange.startDate.getTime()}
        dateRange={dateRange}
        visible={isOpen}
        onDismiss={() => setIsOpen(false)}
        onConfirm={choose}
      />
    </>
  );
}

/** The filters of the list and the revenue, with buttons for reports and complaints. */
export function OrderHistoryHeader() {
  const isChain = useAppSelector(businessSelectors.isChain);
  return (
    <View style={styles.header}>
      <Banner />
      {isChain && <ChosenBranch />}
      <StatisticHeader />
      <EmailReportHint />
      <Row>
        <ChosenRange />
        <EmailReport />
      </Row>
      <Row>
        <OrderFilter />
        <ComplaintButton />
      </Row>
    </View>
  );
}

const styles = StyleSheet.create({
  header: {
    gap: Space.S12,
    padding: Space.S16,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: Gray[150],
    // The tooltip has to cover the rows below the header.
    zIndex: 1,
  },
  row: {flexDirection: 'row', alignItems: 'center', gap: Space.S8},
});
