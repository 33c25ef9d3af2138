import type {TimeSlot} from '@/shared/shop/openingHours';

/** A period while a week is being edited: a new one has no times yet. */
export type EditedSlot = {day: string; from?: string | null; to?: string | null};

/** What the server may get of an edited week: the periods that have both their times. */
export const validateSelectedTime = (times: EditedSlot[]) =>
  times.flatMap(({day, from, to}) => (from && to ? [{day, from, to} as TimeSlot] : []));
