/*
 * Draws the tabs above the order list and tracks their use. The current tab comes from
 * useCurrentOrderTab, which also gives the function that selects another one. A press tracks the
 * click and then selects the tab. The effect tracks the list itself when it first appears, and
 * again when the tab, the branch or the number of orders changes.
 */
import {useEffect} from 'react';
import {StyleSheet, useWindowDimensions, View} from 'react-native';

import {trackEvent} from '@/base/tracking';
import {orderTabs} from '@/features/orders/order/orderStates';
import {selectShownList} from '@/features/orders/order/useOrderList';
import {t} from '@/i18n/i18n';
import {useAppSelector} from '@/store/hooks';
import {AppText} from '@/ui/AppText';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Orange, Space} from '@/ui/tokens';
import {useOrderListTracker} from '../orderListTracker';
import {useCurrentOrderTab} from '../useCurrentOrderTab';

/**
 * Both limits belong to the larger size: 359 gives S12, 360 and 599 give S14, and 600 gives S18.
 */
function getFontSize(screenWidth: number) {
  if (screenWidth < 360) return 'S12';
  return screenWidth < 600 ? 'S14' : 'S18';
}

/** The tabs of the order list, one for each stage of an order. */
export function StatusTab() {
  const {width} = useWindowDimensions();
  const [current, selectTab] = useCurrentOrderTab();
  const branchId = useAppSelector(state => state.branch.id);
  // Selects the number and not the list, so a new list of the same length doesn't render the tabs
  // or track the list again.
  const count = useAppSelector(state => selectShownList(state).items.length);
  const {trackOrderListImpress, trackOrderListTabClick} = useOrderListTracker();

  // oxlint-disable-next-line react-hooks/exhaustive-deps -- tracks the list again when one of these changes
  useEffect(() => trackOrderListImpress(), [current, branchId, count]);

  // Takes the status of the pressed tab, because current still holds the old one until the next
  // render.
  const press = (status: string) => {
    trackOrderListTabClick(status);
    trackEvent('impression_order', {tab: status});
    selectTab(status);
  };
  return (
    <View role="tablist" style={styles.row}>
      {orderTabs.map(({status, label, testID}) => {
        // The tabs share the window's width equally, so another entry in orderTabs makes each of
        // them narrower.
        const isSelected = status === current;
        return (
          <TouchableOpacity
            key={status}
            role="tab"
            aria-selected={isSelected}
            onPress={() => press(status)}
            style={[styles.tab, {width: width / orderTabs.length}, isSelected && styles.selected]}
            testID={testID}
          >
            <AppText
              fontSize={getFontSize(width)}
              fontWeight={isSelected ? 'Bold' : 'Regular'}
              color={isSelected ? Orange[600] : Gray[550]}
              numberOfLines={1}
              adjustsFontSizeToFit
              maxFontSizeMultiplier={1.3}
              testID={`${testID}_text`}
            >
              {t(label)}
            </AppText>
          </TouchableOpacity>
        );
      })}
    </View>
  );
}

/**
 * Padding and border add up to 4 points in both states: 3 + 1 for a plain tab, 0 + 4 for the
 * selected one. Change them together, or the labels will jump on selection.
 */
const styles = StyleSheet.create({
  row: {flexDirection: 'row', backgroundColor: Gray.white},
  tab: {
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: 48,
    paddingTop: Space.S4,
    paddingHorizontal: Space.S2,
    // Makes up for the thinner border, so that the labels of all tabs are at the same height.
    paddingBottom: 3,
    borderBottomWidth: 1,
    borderBottomColor: Gray[100],
  },
  selected: {paddingBottom: 0, borderBottomWidth: 4, borderBottomColor: Orange[600]},
});
