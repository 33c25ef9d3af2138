/*
 * Checks the date arithmetic of opening hours: when a shop next opens or closes, when its day
 * ends, how long a closing for a day lasts, and what a late opening means. The dates come from
 * `at`, in local time around Wednesday, 6 May 2026, and are passed in, so the results don't depend
 * on the clock. Most tables name a shop's hours, a time on the 6th and the expected day of the
 * month with its time.
 */
import {DAYS} from '@/base/constants/dates';
import {dateLib} from '@/i18n/dates';

import {addClosureMargin, businessDayOf, endOfBusinessDay} from './businessDay';
import {findOpeningSlot, lastEndOfDay, nextClosingTime, nextOpeningTime, type TimeSlot} from './openingHours';
import {findAskedHours, planLateOpening} from './openingQuestion';

/** 6 May 2026 is a Wednesday. */
const at = (time: string, day = 6) => new Date(`2026-05-${String(day).padStart(2, '0')}T${time}:00`);

/**
 * A slot whose `to` isn't later than its `from` runs into the next day, so 18:00 to 02:00 is one
 * evening.
 */
const everyDay = (...times: [string, string][]): TimeSlot[] =>
  DAYS.flatMap(day => times.map(([from, to]) => ({day, from, to})));

const lunchAndDinner = everyDay(['11:00', '14:00'], ['17:00', '22:00']);
const night = everyDay(['18:00', '02:00']);
const mondays: TimeSlot[] = [{day: 'MONDAY', from: '09:00', to: '17:00'}];

/**
 * A night that is split at midnight. A slot until 23:59 joins the next day's slot from 00:00, so
 * at 20:00 the shop closes at 02:00, not at 23:59.
 */
const nightInTwoSlots = everyDay(['00:00', '02:00'], ['18:00', '23:59']);
const allDay = everyDay(['00:00', '23:59']);
const weekend = allDay.filter(({day}) => day === 'SATURDAY' || day === 'SUNDAY');
/**
 * Keeps the slot around the clock for Thursday and the night slot for the other days. 7 May is a
 * Thursday, so Wednesday's night overlaps with its hours.
 */
const nightBeforeThursday = [...night, ...allDay].filter(({day, from}) => (day === 'THURSDAY') === (from === '00:00'));
const format = (date?: Date | number) => date && dateLib(date).format('D HH:mm');

it.each<[string, TimeSlot[], string, boolean, string | undefined]>([
  ['in its break', lunchAndDinner, '15:00', false, '6 17:00'],
  ['in its second opening', lunchAndDinner, '21:00', true, '6 22:00'],
  ['that staff opened in the break', lunchAndDinner, '15:00', true, '6 22:00'],
  ['after its last opening', lunchAndDinner, '23:00', false, '7 11:00'],
  ['after midnight', night, '01:00', true, '6 02:00'],
  ['in an evening that goes on after midnight', night, '20:00', true, '7 02:00'],
  ['in an evening that goes on in another time slot', nightInTwoSlots, '20:00', true, '7 02:00'],
  ['closed in such an evening', nightInTwoSlots, '20:00', false, '7 18:00'],
  ['open around the clock', allDay, '23:59', true, undefined],
  ['open around the clock on two days', weekend, '12:00', true, '10 23:59'],
  ['open one day a week', mondays, '12:00', false, '11 09:00'],
  ['never open', [], '12:00', true, undefined],
])('the next change of a shop %s', (_title, hours, time, isOpen, expected) => {
  expect(format((isOpen ? nextClosingTime : nextOpeningTime)(hours, at(time)))).toBe(expected);
});

// A day lasts until its last hours end, and at least until 23:59. It stops earlier if the next day
// begins in that minute or is open around the clock. A minute past the end still counts: 00:01 on
// the 6th belongs to the 5th.
it.each<[string, TimeSlot[], string, string]>([
  ['in the break', lunchAndDinner, '15:00', '6 23:59'],
  ['before its first hours', lunchAndDinner, '08:00', '6 23:59'],
  ['right after midnight', lunchAndDinner, '00:01', '5 23:59'],
  ['in an evening that goes on after midnight', night, '20:00', '7 02:00'],
  ['at midnight in such a night', night, '00:00', '6 02:00'],
  ['right after such a night', night, '02:01', '6 02:00'],
  ['in a night of two time slots', nightInTwoSlots, '00:01', '6 02:00'],
  ['in a night that the next day also lists', everyDay(['00:00', '01:30'], ['18:00', '02:00']), '20:00', '7 02:00'],
  ['in a night before a day around the clock', nightBeforeThursday, '20:00', '6 23:59'],
  ['open around the clock, at midnight', allDay, '00:00', '6 23:59'],
  ['with a time slot within another', everyDay(['18:00', '02:00'], ['19:00', '22:00']), '20:00', '7 02:00'],
  ['that ends in the minute in which the next day begins', everyDay(['08:00', '08:00']), '20:00', '7 07:59'],
  ['the same with two time slots', everyDay(['06:00', '18:00'], ['18:00', '06:00']), '20:00', '7 05:59'],
  ['that closes at midnight', everyDay(['10:00', '00:00']), '20:00', '6 23:59'],
  ['without hours on that day', mondays, '12:00', '6 23:59'],
])("the end of a shop's day: %s", (_title, hours, time, expected) => {
  const day = businessDayOf(hours, at(time));
  const end = endOfBusinessDay(hours, day);
  // The end must belong to the same day. Otherwise a holiday would get a day longer each time it is saved.
  expect([format(end), businessDayOf(hours, new Date(end))]).toEqual([expected, day]);
});

// The margin of half an hour is cut where the next hours begin: 02:00 becomes 02:30, but 07:59
// can't move, since the shop opens at 08:00.
it.each<[string, TimeSlot[], string]>([
  ['half an hour longer than its hours', night, '7 02:30'],
  ['until its next hours at most', everyDay(['08:00', '08:00']), '7 07:59'],
])('a shop that is closed for a day stays closed %s', (_title, hours, expected) => {
  expect(format(addClosureMargin(hours, lastEndOfDay(hours, at('00:00')) ?? at('00:00')))).toBe(expected);
});

it('the opening slot of a date is the current one, or the next of the same day', () => {
  expect(findOpeningSlot(lunchAndDinner, at('15:00'))?.to).toBe('22:00');
  expect(findOpeningSlot(lunchAndDinner, at('23:00'))).toBeUndefined();
  expect(findOpeningSlot(mondays, at('12:00'))).toBeUndefined();
});

/**
 * In milliseconds, counted from the answer: 12:00 picked at 08:30 gives 3.5 hours.
 */
const hours = (count: number) => ({closedFor: count * 3_600_000});

// The picked time is on the 6th in every case. With hours until 02:00, picking 01:00 at 17:00
// therefore means the 7th, eight hours later. With daytime hours, a time before the question is
// refused as past. A time equal to the question's means that the picker wasn't touched, so nothing
// happens, even a minute later.
it.each<[string, TimeSlot[], string, string, Date, ReturnType<typeof planLateOpening>]>([
  ['counts the time from the answer, not from the question', lunchAndDinner, '08:00', '08:30', at('12:00'), hours(3.5)],
  ['accepts a time after the break', lunchAndDinner, '08:00', '08:00', at('17:30'), hours(9.5)],
  ['refuses a time after closing', lunchAndDinner, '08:00', '08:00', at('22:30'), {refusal: 'unavailable'}],
  ['refuses a time before the question', lunchAndDinner, '12:15', '12:15', at('12:00'), {refusal: 'past'}],
  ['refuses a time that passed since', lunchAndDinner, '11:15', '12:10', at('12:00'), {refusal: 'past'}],
  ['does nothing for an untouched picker', lunchAndDinner, '12:15', '12:16', at('12:15'), undefined],
  ['accepts a time in an evening that goes on after midnight', night, '17:00', '17:00', at('20:00'), hours(3)],
  ['accepts a time after midnight', night, '17:00', '17:00', at('01:00'), hours(8)],
])('opening late %s', (_title, slots, askedAt, answeredAt, picked, expected) => {
  const askedHours = findAskedHours(slots, at(askedAt));
  expect(planLateOpening(picked, askedHours, at(askedAt), at(answeredAt))).toEqual(expected);
});

it('the times of today are in the past if its hours are over', () => {
  const {end} = findAskedHours(everyDay(['09:00', '17:00']), at('18:00'));
  expect(end).toEqual(at('17:00'));
});
