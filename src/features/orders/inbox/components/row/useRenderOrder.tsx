import {useCallback} from 'react';

import {selectAcceptSeconds} from '@/features/orders/order/acceptSeconds';
import {businessSelectors} from '@/store/businessSelectors';
import {useIsTestMode} from '@/store/currentReaders';
import {useAppSelector} from '@/store/hooks';
import type {ListedOrder} from '@/store/listedOrder';
import {RenderItem} from './RenderItem';
import type {ListProps} from './rowProps';

type RowInfo = {item: ListedOrder; index: number; section?: {index: number}};

export const keyOfOrder = ({id}: ListedOrder) => String(id);

/**
 * Returns the `renderItem` function for a list of orders. The function only changes with the props that all rows share,
 * since each new function renders all rows again.
 */
export function useRenderOrder(goToOrderDetail: ListProps['goToOrderDetail']) {
  const orderAcceptDurationInSecond = useAppSelector(selectAcceptSeconds);
  const testingMode = useIsTestMode();
  const isChain = useAppSelector(businessSelectors.isChain);
  return useCallback(
    ({item, index, section}: RowInfo) => (
      <RenderItem {...{item, index, section, orderAcceptDurationInSecond, testingMode, isChain, goToOrderDetail}} />
    ),
    [orderAcceptDurationInSecond, testingMode, isChain, goToOrderDetail],
  );
}
