import type {Dayjs} from 'dayjs';

import {DAYS} from '@/base/constants/dates';
import {dateLib, formatDate} from '@/i18n/dates';
import type {Business} from '@/store/business';
import {hasPermissionInNamespace} from '@/store/permissionSelectors';
import type {RootState} from '@/store/types';

/** One opening period of a weekday. `to` may lie on the next day; "00:00" to "23:59" is open all day. */
export type TimeSlot = {day: (typeof DAYS)[number]; from: string; to: string};

/** The next time that the shop opens or closes by itself, and the slot that it belongs to. */
export type NextStateChange = TimeSlot & {time: string};

/** A slot on a date. */
export type Opening = {slot: TimeSlot; start: Date; end: Date};

/** The hours in which delivery orders are taken. */
export function hoursInForce(business?: Business): TimeSlot[] {
  const {deliveryHours, workingHours} = business?.businessInformation ?? {};
  return deliveryHours?.length ? deliveryHours : (workingHours ?? []);
}

/** Whether the user has still to say that the shop opens today. Who may not would never get past the question. */
export const isOpeningAsked = (state: RootState, business = state.restaurant.value): boolean =>
  Boolean(business?.businessSetting?.showPopupManualOpen) &&
  hoursInForce(business).length > 0 &&
  hasPermissionInNamespace(state, 'BIZINFO_MANAGE_DELIVERY_STATUS');

function at(day: Dayjs, time: string) {
  const [hours = 0, minutes = 0] = time.split(':').map(Number);
  return day.hour(hours).minute(minutes);
}

/** Every opening that matters around a moment: from yesterday's, which may still run, to the same weekday next week. */
const openingsAround = (hours: TimeSlot[], now: Date): Opening[] =>
  [-1, 0, 1, 2, 3, 4, 5, 6, 7].flatMap(offset => {
    const day = dateLib(now).startOf('day').add(offset, 'day');
    return hours
      .filter(slot => slot.day === DAYS[day.day()])
      .map(slot => {
        const start = at(day, slot.from);
        const end = at(day, slot.to);
        return {slot, start: start.toDate(), end: (end.isAfter(start) ? end : end.add(1, 'day')).toDate()};
      });
  });

function earliest(openings: Opening[], edge: 'start' | 'end', now: Date): Opening | undefined {
  const ahead = openings.filter(opening => opening[edge] > now);
  return ahead.sort((one, other) => one[edge].getTime() - other[edge].getTime())[0];
}

/** The opening that runs now, or the next one. */
export const nextOpening = (hours: TimeSlot[], now: Date) => earliest(openingsAround(hours, now), 'end', now);

/** When a shop opens next. */
export const nextStart = (hours: TimeSlot[], now: Date) => earliest(openingsAround(hours, now), 'start', now)?.start;

/** When an open shop closes next, or a closed one opens. */
export function calculateNextStateChange(hours: TimeSlot[], now: Date, isOpen: boolean): NextStateChange | undefined {
  const opening = earliest(openingsAround(hours, now), isOpen ? 'end' : 'start', now);
  if (!opening) return undefined;
  const {slot, start, end} = opening;
  const moment = isOpen ? end : start;
  return {...slot, day: DAYS[moment.getDay()] ?? slot.day, time: isOpen ? slot.to : slot.from};
}

/** The opening of a date's day that runs at that time, or the next one of the day. */
export function findOpeningSlot(hours: TimeSlot[], date: Date): TimeSlot | undefined {
  const opening = nextOpening(hours, date);
  return opening && (opening.start <= date || dateLib(opening.start).isSame(date, 'day')) ? opening.slot : undefined;
}

/** When a change comes, for staff: its day is named in the app's language. */
export const formatStateChange = ({day, time}: {day: string; time: string}) =>
  formatDate(getNextWeekdayDate(day), 'D MMM ') + time;

/** The next day of that name in the app's language, today included, at the present time. */
export function getNextWeekdayDate(name: string, now: Date = new Date()): Date {
  const days = dateLib.weekdays().indexOf(name) - dateLib(now).day();
  return dateLib(now)
    .add(days < 0 ? days + 7 : days, 'day')
    .toDate();
}
