import {isPrintedPriceOutdated, printsChanges} from '@/shared/printing/lastPapers';
import {useAppSelector} from '@/store/hooks';
import type {ListedOrder} from '@/store/listedOrder';

import {isEdited} from '../../state/readPrices';
import {useCurrentOrderTab} from '../../useCurrentOrderTab';

/** Whether the row stands out: nobody has opened its order yet, or somebody has edited it since staff read it here. */
export function useIsOrderUnread(order: ListedOrder): boolean {
  const [tab] = useCurrentOrderTab();
  // Where the ticket of the change is out, the kitchen has read of it.
  const isOnPaper = () => printsChanges(order.id) && !isPrintedPriceOutdated(order);
  const isNews = useAppSelector(state => order.new || (isEdited(state, order) && !isOnPaper()));
  return isNews && tab !== 'FINISH' && tab !== 'DELIVERING';
}
