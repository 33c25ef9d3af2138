import type {ListedOrder} from '@/store/listedOrder';

export type OrderSection = {title: string; data: ListedOrder[]; index: number};

/** The index of the section of unpaid orders. */
export const UNPAID_SECTION = 1;

/** The sections that the user has closed, by their index. */
export type ClosedSections = {[index: number]: boolean};
