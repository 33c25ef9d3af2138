import {orderLists} from './orderLists';
import {orderStatus} from './orderStatus';

/** Loads the order lists, and changes the status of orders. */
export const actionsOrder = {...orderLists, ...orderStatus};
