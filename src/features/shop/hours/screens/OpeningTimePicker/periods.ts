import {ALL_DAY, DEFAULT_PERIOD, type Period} from '@/shared/workingHours/periods';
import type {EditedSlot} from '@/shared/workingHours/week';

// The given lists and periods are the store's: every change makes new ones.

const isOf = (day: string) => (slot: EditedSlot) => slot.day === day;

/** Closes a day that has periods, and opens one that has none: with those that it had before. */
export function addRemoveDay(time: EditedSlot[], day: string, before: EditedSlot[]): EditedSlot[] {
  if (time.some(isOf(day))) return time.filter(slot => slot.day !== day);
  const earlierSlots = before.filter(isOf(day));
  return [...time, ...(earlierSlots.length > 0 ? earlierSlots : [{day, ...DEFAULT_PERIOD}])];
}

export const addTime = (time: EditedSlot[], day: string): EditedSlot[] => [...time, {day}];

export const removeTime = (time: EditedSlot[], index: number): EditedSlot[] =>
  time.filter((_, place) => place !== index);

export const setTimes = (time: EditedSlot[], index: number, times: Period): EditedSlot[] =>
  time.map((slot, place) => (place === index ? {...slot, ...times} : slot));

/** Takes the place of all other periods of the day. */
export const openAllDay = (time: EditedSlot[], day: string): EditedSlot[] => [
  ...time.filter(slot => slot.day !== day),
  {day, ...ALL_DAY},
];
