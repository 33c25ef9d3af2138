import {useLayoutEffect, useRef} from 'react';
import {StyleSheet, View} from 'react-native';

import {useDriverArrivedVisibleEnabled, useRevisedOrderItemEnabled} from '@/config/flags';
import {getOrderLabel} from '@/shared/orders/shortOrderNumber';
import type {ListedOrder} from '@/store/listedOrder';
import {AppText} from '@/ui/AppText';
import {ErrorBoundary} from '@/ui/ErrorBoundary';
import {memo} from '@/ui/memo';
import {Gray, Space} from '@/ui/tokens';

import {DriverArrivedRenderItem} from './DriverArrivedRenderItem';
import {ReadyToPickupRenderItem} from './ReadyToPickupRenderItem';
import {RevisedRenderItem} from './RevisedRenderItem';
import {RowFrame} from './RowFrame';
import type {ListProps, RowDesignProps} from './rowProps';

type Props = ListProps & {
  item: ListedOrder;
  index: number;
  /** The second section holds the orders that wait for their payment. */
  section?: {index: number};
};

/** For an order whose row can't be drawn: it has to be cooked all the same. */
const BareRow = ({item, place, goToOrderDetail}: Pick<RowDesignProps, 'item' | 'place' | 'goToOrderDetail'>) => (
  <RowFrame {...{item, place, goToOrderDetail}} style={styles.bare}>
    <AppText fontSize="S24" fontWeight="Bold">
      {getOrderLabel(item)}
    </AppText>
  </RowFrame>
);

/**
 * An order in a list. An order that leaves the list moves up all that follow it: only this shell is drawn again for
 * their new places, not the rows inside.
 */
export const RenderItem = memo(function RenderItem({index, section, ...row}: Props) {
  const isRevised = useRevisedOrderItemEnabled();
  const showsDriver = useDriverArrivedVisibleEnabled();
  const place = useRef(index);
  useLayoutEffect(() => {
    place.current = index;
  }, [index]);

  const Design = isRevised ? RevisedRenderItem : showsDriver ? DriverArrivedRenderItem : ReadyToPickupRenderItem;
  return (
    <View testID={`orderList_${section?.index === 1 ? 'paymentOrder' : 'order'}${index}`}>
      <ErrorBoundary subject={row.item} fallback={<BareRow {...row} place={place} />}>
        <Design {...row} place={place} />
      </ErrorBoundary>
    </View>
  );
});

const styles = StyleSheet.create({
  bare: {padding: Space.S16, backgroundColor: Gray.white},
});
