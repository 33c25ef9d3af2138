import type {RefObject} from 'react';

import type {ListedOrder} from '@/store/listedOrder';

/** Props that all rows of a list share. */
export type ListProps = {
  /** How many seconds staff have to accept a new order. */
  orderAcceptDurationInSecond: number;
  testingMode: boolean;
  isChain: boolean;
  goToOrderDetail: (order: ListedOrder, index: number) => void;
};

export type RowDesignProps = ListProps & {
  item: ListedOrder;
  /** The present index of the row. A ref, so that the row needn't render again. */
  indexRef: RefObject<number>;
};
