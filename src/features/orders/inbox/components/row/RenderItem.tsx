import {useLayoutEffect, useRef} from 'react';
import {StyleSheet, View} from 'react-native';

import {useDriverArrivedVisibleEnabled, useRevisedOrderItemEnabled} from '@/config/flags';
import {getOrderLabel} from '@/shared/orders/shortOrderNumber';
import type {ListedOrder} from '@/store/listedOrder';
import {AppText} from '@/ui/AppText';
import {ErrorBoundary} from '@/ui/ErrorBoundary';
import {memo} from '@/ui/memo';
import {Gray, Space} from '@/ui/tokens';

import {UNPAID_SECTION} from '../list/sections';
import {DriverArrivedRenderItem} from './DriverArrivedRenderItem';
import {ReadyToPickupRenderItem} from './ReadyToPickupRenderItem';
import {RevisedRenderItem} from './RevisedRenderItem';
import {RowFrame} from './RowFrame';
import type {ListProps, RowDesignProps} from './rowProps';

type Props = ListProps & {
  item: ListedOrder;
  index: number;
  /** The section of the list, if it has any. */
  section?: {index: number};
};

/** Replaces a row that can't be drawn, so that staff can still open the order. */
const BareRow = ({item, indexRef, goToOrderDetail}: Pick<RowDesignProps, 'item' | 'indexRef' | 'goToOrderDetail'>) => (
  <RowFrame {...{item, indexRef, goToOrderDetail}} style={styles.bare}>
    <AppText fontSize="S24" fontWeight="Bold">
      {getOrderLabel(item)}
    </AppText>
  </RowFrame>
);

/**
 * The row of an order. When an order leaves the list, the rows below get a new index. To keep that fast, only this
 * component renders again then: the design of the row gets its index as a ref.
 */
export const RenderItem = memo(function RenderItem({index, section, ...row}: Props) {
  const isCard = useRevisedOrderItemEnabled();
  const showsDriver = useDriverArrivedVisibleEnabled();
  const DesignWithoutCard = showsDriver ? DriverArrivedRenderItem : ReadyToPickupRenderItem;
  const Design = isCard ? RevisedRenderItem : DesignWithoutCard;
  const indexRef = useRef(index);
  useLayoutEffect(() => {
    indexRef.current = index;
  }, [index]);

  return (
    <View testID={`orderList_${section?.index === UNPAID_SECTION ? 'paymentOrder' : 'order'}${index}`}>
      <ErrorBoundary drawnData={row.item} fallback={<BareRow {...row} indexRef={indexRef} />}>
        <Design {...row} indexRef={indexRef} />
      </ErrorBoundary>
    </View>
  );
});

const styles = StyleSheet.create({
  bare: {padding: Space.S16, backgroundColor: Gray.white},
});
