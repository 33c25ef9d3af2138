import {useEffect, useEffectEvent} from 'react';
import {StyleSheet, useWindowDimensions, View} from 'react-native';

import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {useAppSelector} from '@/store/hooks';
import {useRestaurantId} from '@/store/useRestaurant';
import {ToolTip} from '@/ui/ToolTip';
import {useBottomTabVisible} from '@/ui/tabRoutes';
import {Space} from '@/ui/tokens';
import {TABBAR_HEIGHT} from './cards/ToastMessage';

/** Points a newcomer to the button of the orders while new ones wait. Pressing that button ends it for good. */
export function FirstTimeToolTip({title}: {title: string}) {
  const {height} = useWindowDimensions();
  const isDone = useAppSelector(({storage}) => storage.firstTimeOrderTab);
  const isTabBarShown = useBottomTabVisible();
  const businessId = useRestaurantId();
  const hasNewOrders = useAppSelector(({notification}) =>
    notification.localNotification.some(({data}) => data?.restaurantId === businessId),
  );
  const barY = useAppSelector(({tutorial}) => tutorial.tabBarPosition?.y) ?? height;

  const trackStart = useEffectEvent(() => {
    if (isDone && isTabBarShown) return;
    customTrackEvent({ec: 'impressOrderTooltip', ea: EVENT_ACTION.impress, el: 'orderTab'});
  });
  useEffect(() => trackStart(), []);

  if (isDone || !isTabBarShown || !businessId || !hasNewOrders) return null;
  return (
    <View pointerEvents="none" style={[styles.place, {top: barY - TABBAR_HEIGHT - Space.S12}]}>
      <ToolTip visible animate triangle="bottom" title={title} />
    </View>
  );
}

const styles = StyleSheet.create({
  place: {position: 'absolute', left: 0, right: 0, height: TABBAR_HEIGHT, alignItems: 'center', zIndex: 999},
});
