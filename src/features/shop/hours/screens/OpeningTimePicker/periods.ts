import {ALL_DAY, DEFAULT_PERIOD, type Period} from '@/shared/workingHours/periods';
import type {EditedSlot} from '@/shared/workingHours/week';

// The lists belong to the store. So these functions return new ones, and don't change them.

const isOf = (day: string) => (slot: EditedSlot) => slot.day === day;

/**
 * Closes an open day, or opens a closed day. `before`: the week with the day's earlier periods. Without them, the day
 * gets the default period.
 */
export function addRemoveDay(time: EditedSlot[], day: string, before: EditedSlot[]): EditedSlot[] {
  if (time.some(isOf(day))) return time.filter(slot => slot.day !== day);
  const earlierSlots = before.filter(isOf(day));
  return [...time, ...(earlierSlots.length > 0 ? earlierSlots : [{day, ...DEFAULT_PERIOD}])];
}

export const addTime = (time: EditedSlot[], day: string): EditedSlot[] => [...time, {day}];

export const removeTime = (time: EditedSlot[], index: number): EditedSlot[] =>
  time.filter((_, position) => position !== index);

export const setTimes = (time: EditedSlot[], index: number, times: Period): EditedSlot[] =>
  time.map((slot, position) => (position === index ? {...slot, ...times} : slot));

/** Replaces all periods of the day with one. */
export const openAllDay = (time: EditedSlot[], day: string): EditedSlot[] => [
  ...time.filter(slot => slot.day !== day),
  {day, ...ALL_DAY},
];
