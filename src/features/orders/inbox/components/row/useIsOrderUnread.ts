import {isTicketFromHere, mayBeEditedSinceTicket} from '@/shared/printing/lastTickets';
import {useAppSelector} from '@/store/hooks';
import type {ListedOrder} from '@/store/listedOrder';

import {isEdited} from '../../state/readPrices';
import {useCurrentOrderTab} from '../../useCurrentOrderTab';

/**
 * Returns true if the row is highlighted: nobody has opened the order yet, or somebody has edited the order since staff
 * read it here.
 */
export function useIsOrderUnread(order: ListedOrder): boolean {
  const [tab] = useCurrentOrderTab();
  // True if this device prints the order's edits, and its last ticket has the row's price. Then the kitchen knows them.
  const isEditPrinted = () => isTicketFromHere(order.id) && !mayBeEditedSinceTicket(order);
  const isUnread = useAppSelector(state => order.new || (isEdited(state, order) && !isEditPrinted()));
  return isUnread && tab !== 'FINISH' && tab !== 'DELIVERING';
}
