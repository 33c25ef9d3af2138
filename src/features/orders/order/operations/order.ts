import {orderLists} from './orderLists';
import {orderStatus} from './orderStatus';

/** The lists of the inbox and every change of an order's status. */
export const actionsOrder = {...orderLists, ...orderStatus};
