import {useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {selectShownList} from '@/features/orders/order/useOrderList';
import {useAppSelector} from '@/store/hooks';
import {useReportCoveredHeight} from '@/ui/bottomHeights';
import {Space} from '@/ui/tokens';

import {FloatingAds} from './FloatingAds';
import {FloatingGP} from './FloatingGP';
import {hasReadyButton} from './row/ReadyToPickupButton';

/**
 * The platform's offers, which float above the order list. Hidden where they would cover the ready buttons of orders.
 */
export function Bubbles() {
  const [height, setHeight] = useState(0);
  useReportCoveredHeight(height && height + 2 * Space.S16);
  const wouldCoverButtons = useAppSelector(state => {
    const {status} = state.statusOrderList;
    if (status === 'IN_PROGRESS') return true;
    // The tab of new orders also shows the unpaid ones.
    const newAndUnpaid = [...selectShownList(state).items, ...state.orders.waitingPayment.items];
    return status === 'CREATED' && newAndUnpaid.some(hasReadyButton);
  });
  return (
    <View
      onLayout={({nativeEvent}) => setHeight(nativeEvent.layout.height)}
      pointerEvents="box-none"
      style={styles.foot}
    >
      {!wouldCoverButtons && (
        <>
          <FloatingGP />
          <FloatingAds />
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  foot: {
    position: 'absolute',
    right: Space.S16,
    bottom: Space.S16,
    flexDirection: 'row',
    alignItems: 'flex-end',
    gap: Space.S16,
    zIndex: 10,
  },
});
