import type {ListedOrder} from '@/store/listedOrder';

import {useCurrentOrderTab} from '../../useCurrentOrderTab';

/** Whether the row stands out because nobody has opened its order yet. */
export function useIsUnread(order: ListedOrder): boolean {
  const [tab] = useCurrentOrderTab();
  return order.new && tab !== 'FINISH' && tab !== 'DELIVERING';
}
