import {useEffect, useEffectEvent} from 'react';
import {StyleSheet, View} from 'react-native';

import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {useAppSelector} from '@/store/hooks';
import {useRestaurantId} from '@/store/useRestaurant';
import {ToolTip} from '@/ui/ToolTip';
import {useBottomTabVisible} from '@/ui/useBottomTabVisible';

/**
 * Points to the tab with the orders while the shop has notices of new orders. Once the user has pressed the tab during
 * such notices, the tooltip never shows again on this device.
 */
export function FirstTimeToolTip({title}: {title: string}) {
  const hasPressedTab = useAppSelector(({storage}) => storage.firstTimeOrderTab);
  const isTabBarShown = useBottomTabVisible();
  const businessId = useRestaurantId();
  const hasNewOrders = useAppSelector(({notification}) =>
    notification.localNotification.some(({data}) => data?.restaurantId === businessId),
  );

  // Sent at the start of the app, even if the tooltip doesn't show.
  const trackStart = useEffectEvent(() => {
    if (hasPressedTab && isTabBarShown) return;
    customTrackEvent({ec: 'impressOrderTooltip', ea: EVENT_ACTION.impress, el: 'orderTab'});
  });
  useEffect(() => trackStart(), []);

  if (hasPressedTab || !isTabBarShown || !businessId || !hasNewOrders) return null;
  return (
    <View pointerEvents="none" style={styles.place}>
      <ToolTip visible animate triangle="bottom" title={title} containerStyles={styles.bubble} />
    </View>
  );
}

const styles = StyleSheet.create({
  // Space for the tooltip's animation.
  place: {alignItems: 'center', paddingBottom: 10},
  bubble: {position: 'relative'},
});
