/*
 * Draws an order as a card whose lower part depends on the chosen tab and on whether the order is
 * cancelled. `RevisedRenderItem` stacks the top line, the customer line and, if there is a bottom,
 * a divider with either the time alone or a strip of time, status and ready button. The pieces
 * read the flags that concern them on their own, so the card itself passes on nothing but the
 * row's props.
 */
import {StyleSheet, View} from 'react-native';

import {useGovernmentCampaignEnabled, useIsNewCustomerBadgeEnabled} from '@/config/flags';
import {NewCustomerBadge} from '@/features/orders/order/components/NewCustomerBadge';
import {useShouldShowTimeStatus} from '@/features/orders/order/driverBadges';
import {isCancelled} from '@/shared/orders/orderEnd';
import {useAppSelector} from '@/store/hooks';
import {AppText} from '@/ui/AppText';
import {memo} from '@/ui/memo';
import {Frame, Gray, Orange, Space} from '@/ui/tokens';

import {useCurrentOrderTab} from '../../useCurrentOrderTab';
import {CustomerName} from './CustomerName';
import {GovStatusBadge} from './GovStatusBadge';
import {OrderLabel} from './OrderLabel';
import {formatOrderPrice} from './orderTexts';
import {ReadyToPickupButton} from './ReadyToPickupButton';
import {RowFrame} from './RowFrame';
import {RowTimeStatus} from './RowTimeStatus';
import type {RowDesignProps} from './rowProps';
import {SmallStatus} from './SmallStatus';
import {useIsOrderUnread} from './useIsOrderUnread';

/**
 * The badge draws nothing for an order without a campaign, so only the flag is checked here. The
 * price takes the rest of the line and aligns to the right, with or without a badge before it.
 */
function Top({item}: Pick<RowDesignProps, 'item'>) {
  const showsCampaign = useGovernmentCampaignEnabled();
  const showsNewCustomer = useIsNewCustomerBadgeEnabled();
  return (
    <View style={styles.top}>
      <OrderLabel item={item} />
      {showsCampaign && <GovStatusBadge {...item} />}
      <AppText fontSize="S16" fontWeight="Medium" color={showsNewCustomer ? Gray[700] : Gray[550]} style={styles.price}>
        {formatOrderPrice(item)}
      </AppText>
    </View>
  );
}

function Customer({item, isChain}: Pick<RowDesignProps, 'item' | 'isChain'>) {
  const showsNewCustomer = useIsNewCustomerBadgeEnabled();
  // The list shows the unpaid orders of all branches, even if staff have chosen a single one.
  const isOfOtherBranch = useAppSelector(state => state.branch.id !== item.business?.id);
  // Names the branch just where staff could mistake it: in a chain, for an order of another branch
  // than the chosen one. An order without a business has no name to show, whatever the comparison
  // gives.
  const branch = isChain && isOfOtherBranch && item.business?.branch?.primary;
  // Both layouts below use this. Without the new customer badge, the name stands in brackets
  // beside the customer; otherwise it goes below the customer, which leaves the right side to the
  // badge.
  const renderBranchName = (text: string) => (
    <AppText color={Gray[550]} numberOfLines={2} style={styles.branch}>
      {text}
    </AppText>
  );
  if (!showsNewCustomer) {
    return (
      <View style={[styles.middle, styles.centered]}>
        <View style={styles.grow}>
          <CustomerName item={item} />
        </View>
        {branch ? renderBranchName(`(${branch})`) : null}
      </View>
    );
  }
  return (
    <View style={styles.middle}>
      <View style={styles.grow}>
        <CustomerName item={item} />
        {branch ? renderBranchName(branch) : null}
      </View>
      {item.options?.isFirstTimePlaceOrderRestaurant && <NewCustomerBadge />}
    </View>
  );
}

const TimeOnly = (row: RowDesignProps) => (
  <View style={styles.end}>
    <RowTimeStatus {...row} />
  </View>
);

/**
 * `SmallStatus` asks the same hook whether the time is shown, to decide on its dot. Change the
 * condition in both places, or the dot no longer matches the time. The status keeps its growing
 * box even when it draws nothing, which holds the ready button at the right edge.
 */
function StatusStrip(row: RowDesignProps) {
  const {item} = row;
  const showsTime = useShouldShowTimeStatus(item);
  return (
    <View style={styles.strip}>
      {showsTime && <RowTimeStatus {...row} />}
      <View style={styles.grow}>
        <SmallStatus item={item} />
      </View>
      <ReadyToPickupButton {...row} />
    </View>
  );
}

/** One of three designs for all rows: a card, with the time and the ready button at the bottom. */
export const RevisedRenderItem = memo(function RevisedRenderItem(row: RowDesignProps) {
  const {item, indexRef, goToOrderDetail} = row;
  const [tab] = useCurrentOrderTab();
  const isOrderUnread = useIsOrderUnread(item);
  // A cancelled order needs this in each tab, since `RowTimeStatus` is what says so. In the strip,
  // the time may be hidden.
  const showsOnlyTime = tab === 'CREATED' || isCancelled(item.orderStatus);
  // In the remaining tabs the card ends after the customer: an accepted order under FINISH shows
  // just its number, price and name.
  const hasBottom = showsOnlyTime || tab === 'IN_PROGRESS';
  return (
    <RowFrame {...{item, indexRef, goToOrderDetail}} style={[styles.card, isOrderUnread && styles.unread]}>
      <Top item={item} />
      <Customer {...row} />
      {hasBottom && (
        <>
          <View style={[styles.divider, isOrderUnread && styles.unreadDivider]} />
          {showsOnlyTime ? <TimeOnly {...row} /> : <StatusStrip {...row} />}
        </>
      )}
    </RowFrame>
  );
});

/**
 * The strip's minimum height equals that of the ready button in the narrow layout, so a strip
 * without a button doesn't become lower there. An unread card changes its border and divider along
 * with its background.
 */
const styles = StyleSheet.create({
  card: {...Frame, gap: Space.S4, padding: Space.S12, backgroundColor: Gray.white},
  unread: {borderColor: Orange[300], backgroundColor: Orange[10]},
  top: {flexDirection: 'row', alignItems: 'center', gap: Space.S4},
  price: {flexGrow: 1, textAlign: 'right'},
  middle: {flexDirection: 'row', gap: Space.S8},
  centered: {alignItems: 'center'},
  grow: {flex: 1},
  branch: {flexShrink: 1},
  divider: {height: 0.5, marginVertical: Space.S4, backgroundColor: Gray[100]},
  unreadDivider: {backgroundColor: Orange[300]},
  end: {alignItems: 'flex-end'},
  strip: {flexDirection: 'row', alignItems: 'center', gap: Space.S8, minHeight: 44},
});
