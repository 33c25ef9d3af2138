import type {ListedOrder} from '@/store/listedOrder';

export type OrderSection = {title: string; data: ListedOrder[]; index: number};

/** The index of the section of orders that wait for their payment. */
export const UNPAID_SECTION = 1;

/** The sections that the user has closed, by their index. */
export type ClosedSections = {[index: number]: boolean};
