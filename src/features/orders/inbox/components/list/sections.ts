import type {ListedOrder} from '@/store/listedOrder';

export type OrderSection = {title: string; data: ListedOrder[]; index: number};

/** The index of each section. */
export const NEW_SECTION = 0;
export const UNPAID_SECTION = 1;

/** The sections that the user has closed, by their index. */
export type ClosedSections = {[index: number]: boolean};
