import {DAYS} from '@/base/constants/dates';
import type {TimeSlot} from '@/shared/shop/openingHours';
import type {Period} from '@/shared/workingHours/periods';

export type Day = TimeSlot['day'];

/** Days that share their opening periods. */
export type DayGroup = {days: Day[]; times: Period[]};

export const EMPTY_GROUP: DayGroup = {days: [], times: []};

const isSame = (one: Period[], other: Period[]) =>
  one.length === other.length &&
  one.every(({from, to}, index) => from === other[index]?.from && to === other[index].to);

/** Groups the days with the same periods, in the order in which the days appear. */
export function groupDays(hours: TimeSlot[]): DayGroup[] {
  const groups: DayGroup[] = [];
  const known = hours.filter(({day}) => DAYS.includes(day));
  for (const day of new Set(known.map(slot => slot.day))) {
    const times = known.filter(slot => slot.day === day).map(({from, to}) => ({from, to}));
    const group = groups.find(candidate => isSame(candidate.times, times));
    if (group) group.days.push(day);
    else groups.push({days: [day], times});
  }
  return groups;
}

export const toSlots = (groups: DayGroup[]): TimeSlot[] =>
  groups.flatMap(({days, times}) => days.flatMap(day => times.map(({from, to}) => ({day, from, to}))));

const isEmpty = ({days, times}: DayGroup) => days.length === 0 && times.length === 0;

export const isIncomplete = ({days, times}: DayGroup) => days.length === 0 || times.length === 0;

/**
 * Replaces the group at `index`, or adds one at the end. Its days are removed from the other groups. Groups without
 * days and periods disappear, and so do groups that have just lost their last day.
 */
export const setGroup = (groups: DayGroup[], index: number, group: DayGroup): DayGroup[] =>
  groups.toSpliced(index, 1, group).flatMap((current, position) => {
    if (isEmpty(current)) return [];
    if (position === index) return current;
    const days = current.days.filter(day => !group.days.includes(day));
    const hasLostAllDays = current.days.length > 0 && days.length === 0;
    return hasLostAllDays ? [] : {...current, days};
  });

export const toggleDay = ({days, times}: DayGroup, day: Day): DayGroup => ({
  days: days.includes(day) ? days.filter(chosen => chosen !== day) : [...days, day],
  times,
});
