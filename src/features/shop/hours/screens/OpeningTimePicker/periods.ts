import type {EditedSlot} from '@/shared/workingHours/editedSlots';
import {ALL_DAY, DEFAULT_PERIOD, type Period} from '@/shared/workingHours/periods';

// The weeks belong to the store, so these functions return new ones.

const isOf = (day: string) => (slot: EditedSlot) => slot.day === day;

/**
 * Closes an open day, or opens a closed day with its periods in `earlierWeek`. Without them, the day gets the default
 * period.
 */
export function addRemoveDay(week: EditedSlot[], day: string, earlierWeek: EditedSlot[]): EditedSlot[] {
  if (week.some(isOf(day))) return week.filter(slot => slot.day !== day);
  const earlierSlots = earlierWeek.filter(isOf(day));
  return [...week, ...(earlierSlots.length > 0 ? earlierSlots : [{day, ...DEFAULT_PERIOD}])];
}

export const addTime = (week: EditedSlot[], day: string): EditedSlot[] => [...week, {day}];

export const removeTime = (week: EditedSlot[], index: number): EditedSlot[] =>
  week.filter((_, position) => position !== index);

export const setTimes = (week: EditedSlot[], index: number, times: Period): EditedSlot[] =>
  week.map((slot, position) => (position === index ? {...slot, ...times} : slot));

/** Replaces the day's periods with one that lasts the whole day. */
export const openAllDay = (week: EditedSlot[], day: string): EditedSlot[] => [
  ...week.filter(slot => slot.day !== day),
  {day, ...ALL_DAY},
];
