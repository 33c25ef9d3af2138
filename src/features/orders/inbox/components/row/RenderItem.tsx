import {useLayoutEffect, useRef} from 'react';
import {View} from 'react-native';

import {useDriverArrivedVisibleEnabled, useRevisedOrderItemEnabled} from '@/config/flags';
import type {ListedOrder} from '@/store/orderEvents';
import {memo} from '@/ui/memo';

import {DriverArrivedRenderItem} from './DriverArrivedRenderItem';
import {ReadyToPickupRenderItem} from './ReadyToPickupRenderItem';
import {RevisedRenderItem} from './RevisedRenderItem';
import type {ListProps} from './rowProps';

type Props = ListProps & {
  item: ListedOrder;
  index: number;
  /** The second section holds the orders that wait for their payment. */
  section?: {index: number};
};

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
      <Design {...row} place={place} />
    </View>
  );
});
