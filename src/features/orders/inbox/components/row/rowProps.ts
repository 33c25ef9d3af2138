import type {RefObject} from 'react';

import type {ListedOrder} from '@/store/listedOrder';

/** The same for every row of a list. */
export type ListProps = {
  /** How long a new order waits for its acceptance. */
  orderAcceptDurationInSecond: number;
  testingMode: boolean;
  isChain: boolean;
  goToOrderDetail: (order: ListedOrder, index: number) => void;
};

export type RowDesignProps = ListProps & {
  item: ListedOrder;
  /** The row's place in its list, as it is now. */
  place: RefObject<number>;
};
