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

/** Pulling the order down loads it anew. */
export function OrderScrollView({orderId, businessId, isReadonly, children}: Props) {
  const dispatch = useAppDispatch();
  const scrollView = useRef<ScrollView>(null);
  const frame = useRef<View>(null);
  // The order may still be scrolling when the tutorial opens over it and counts as seen.
  const [wasTutorialSeen] = useState(() => Boolean(getStore().getState().storage.visibleTutorialCondiment));
  useCondimentTutorial(y => scrollView.current?.scrollTo({y, animated: true}));

  const reload = () => dispatch(actionsOrderDetail.getOnlineOrderDetailById({orderId, businessId, isUnasked: true}));
  // The tutorial needs to know how far its target has moved.
  const keepOffset = ({nativeEvent}: NativeSyntheticEvent<NativeScrollEvent>) => {
    if (!wasTutorialSeen) dispatch(eventTutorial.setOrderDetailScrollOffset(nativeEvent.contentOffset));
  };
  const keepFrame = () => {
    frame.current?.measure((_x, _y, width, height, x, y) => {
      dispatch(eventTutorial.setOrderDetailPosition({x, y, width, height}));
    });
  };
  // The last order may have been left at its end.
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
  // Longer lines are hard to follow from a name to its price.
  paper: {...Column.List, backgroundColor: Gray.white},
});
