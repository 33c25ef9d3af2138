import type {TimeSlot} from '@/shared/shop/openingHours';

/** An opening period in the editor. A new one has no times yet. */
export type EditedSlot = {day: string; from?: string | null; to?: string | null};

/** Returns the periods with both times. Only these can be saved. */
export const validateSelectedTime = (times: EditedSlot[]) =>
  times.flatMap(({day, from, to}) => (from && to ? [{day, from, to} as TimeSlot] : []));
