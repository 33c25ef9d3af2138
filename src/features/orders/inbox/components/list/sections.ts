import type {ListedOrder} from '@/store/listedOrder';

export type OrderSection = {title: string; data: ListedOrder[]; index: number};

/** The sections that the user has closed, by their index. */
export type Dropdown = {[index: number]: boolean};
