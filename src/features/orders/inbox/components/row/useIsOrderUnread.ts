import {isPrintedPriceOutdated, printsChanges} from '@/shared/printing/lastPapers';
import {useAppSelector} from '@/store/hooks';
import type {ListedOrder} from '@/store/listedOrder';

import {isEdited} from '../../state/readPrices';
import {useCurrentOrderTab} from '../../useCurrentOrderTab';

/** Whether the row stands out: nobody has opened its order yet, or somebody has edited it since staff read it here. */
export function useIsOrderUnread(order: ListedOrder): boolean {
  const [tab] = useCurrentOrderTab();
  // Where the ticket of the change is out, the kitchen has read of it.
  const isChangePrinted = () => printsChanges(order.id) && !isPrintedPriceOutdated(order);
  const isUnread = useAppSelector(state => order.new || (isEdited(state, order) && !isChangePrinted()));
  return isUnread && tab !== 'FINISH' && tab !== 'DELIVERING';
}
