import {type ReactNode, useEffect, useRef, useState} from 'react';
import {type NativeScrollEvent, type NativeSyntheticEvent, StyleSheet, View} from 'react-native';
import {actionsOrderDetail} from '@/features/orders/order/operations/orderDetail';
import {getStore} from '@/store/current';
import {useAppDispatch} from '@/store/hooks';
import {eventTutorial} from '@/store/state/tutorial';
import {FocusAwareRefreshControl} from '@/ui/FocusAwareRefreshControl';
import {ScrollView} from '@/ui/ScrollView';
import {Column, Gray} from '@/ui/tokens';

import {useCondimentTutorial} from './useCondimentTutorial';

type Props = {
  orderId: number;
  businessId: number;
  isReadonly: boolean;
  children: ReactNode;
};

/** The scrollable part of the page. Staff pull it down to reload the order. */
export function OrderScrollView({orderId, businessId, isReadonly, children}: Props) {
  const dispatch = useAppDispatch();
  const scrollView = useRef<ScrollView>(null);
  const frame = useRef<View>(null);
  // True if staff had seen the tutorial before this page opened. Don't read the stored value later: it becomes true
  // when the tutorial opens, but `keepOffset` still has to store where the page stops scrolling.
  const [wasTutorialSeen] = useState(() => Boolean(getStore().getState().storage.visibleTutorialCondiment));
  useCondimentTutorial(y => scrollView.current?.scrollTo({y, animated: true}));

  // The page shows no spinner, since the refresh control has its own.
  const reload = () =>
    dispatch(actionsOrderDetail.getOnlineOrderDetailById({orderId, businessId, isInBackground: true}));
  // The tutorial needs the offset to find the row that it explains.
  const keepOffset = ({nativeEvent}: NativeSyntheticEvent<NativeScrollEvent>) => {
    if (!wasTutorialSeen) dispatch(eventTutorial.setOrderDetailScrollOffset(nativeEvent.contentOffset));
  };
  const keepFrame = () => {
    frame.current?.measure((_x, _y, width, height, x, y) => {
      dispatch(eventTutorial.setOrderDetailPosition({x, y, width, height}));
    });
  };
  // Reset the offset, which may still be that of the previous order's page.
  useEffect(() => void dispatch(eventTutorial.setOrderDetailScrollOffset({x: 0, y: 0})), [dispatch]);

  return (
    <View ref={frame} onLayout={keepFrame} style={styles.screen}>
      <ScrollView
        ref={scrollView}
        contentContainerStyle={styles.paper}
        onMomentumScrollEnd={keepOffset}
        onScroll={keepOffset}
        refreshControl={isReadonly ? undefined : <FocusAwareRefreshControl onRefresh={reload} />}
        scrollEventThrottle={1}
        style={styles.screen}
        testID="orderDetail_scrollDetail"
      >
        {children}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: Gray.white},
  // Limits the width: on wide screens, the price of a dish would be too far from the dish's name.
  paper: {...Column.List, backgroundColor: Gray.white},
});
