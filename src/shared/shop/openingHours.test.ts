import {DAYS} from '@/base/constants/dates';
import {dateLib} from '@/i18n/dates';

import {calculateNextStateChange, findOpeningSlot, getNextWeekdayDate, type TimeSlot} from './openingHours';
import {openLate, slotOfToday} from './openingSlot';

/** 6 May 2026 is a Wednesday. */
const at = (time: string, day = 6) => new Date(`2026-05-${String(day).padStart(2, '0')}T${time}:00`);

const everyDay = (...times: [string, string][]): TimeSlot[] =>
  DAYS.flatMap(day => times.map(([from, to]) => ({day, from, to})));

const lunchAndDinner = everyDay(['11:00', '14:00'], ['17:00', '22:00']);
const night = everyDay(['18:00', '02:00']);
const mondays: TimeSlot[] = [{day: 'MONDAY', from: '09:00', to: '17:00'}];

it.each<[string, TimeSlot[], string, boolean, string | undefined]>([
  ['between two openings', lunchAndDinner, '15:00', false, 'WEDNESDAY 17:00'],
  ['in the second one', lunchAndDinner, '21:00', true, 'WEDNESDAY 22:00'],
  ['opened by hand between them', lunchAndDinner, '15:00', true, 'WEDNESDAY 22:00'],
  ['after the last', lunchAndDinner, '23:00', false, 'THURSDAY 11:00'],
  ['at night, past midnight', night, '01:00', true, 'WEDNESDAY 02:00'],
  ['in the evening of such a night', night, '20:00', true, 'THURSDAY 02:00'],
  ['open around the clock', everyDay(['00:00', '23:59']), '12:00', true, 'WEDNESDAY 23:59'],
  ['open one day a week', mondays, '12:00', false, 'MONDAY 09:00'],
  ['never open', [], '12:00', true, undefined],
])('the next change of a shop %s', (_title, hours, time, isOpen, expected) => {
  const change = calculateNextStateChange(hours, at(time), isOpen);
  expect(change && `${change.day} ${change.time}`).toBe(expected);
});

it("finds the opening of a date's own day", () => {
  expect(findOpeningSlot(lunchAndDinner, at('15:00'))?.to).toBe('22:00');
  expect(findOpeningSlot(lunchAndDinner, at('23:00'))).toBeUndefined();
  expect(findOpeningSlot(mondays, at('12:00'))).toBeUndefined();
});

it('finds the next day of a name, today included', () => {
  const [, , tuesday = '', wednesday = ''] = dateLib.weekdays();
  expect([wednesday, tuesday].map(name => getNextWeekdayDate(name, at('12:00')).getDate())).toEqual([6, 12]);
});

const hours = (count: number) => ({duration: count * 3_600_000});

it.each<[string, TimeSlot[], string, string, Date, ReturnType<typeof openLate>]>([
  ['counts from the answer, not from the question', lunchAndDinner, '08:00', '08:30', at('12:00'), hours(3.5)],
  ['refuses a time after closing', lunchAndDinner, '08:00', '08:00', at('14:30'), {refusal: 'unavailable'}],
  ['refuses a time before the question', lunchAndDinner, '12:15', '12:15', at('12:00'), {refusal: 'past'}],
  ['refuses a time that passed since', lunchAndDinner, '11:15', '12:10', at('12:00'), {refusal: 'past'}],
  ['does nothing for an untouched picker', lunchAndDinner, '12:15', '12:16', at('12:15'), undefined],
  ['takes a time in the evening of a night', night, '17:00', '17:00', at('20:00'), hours(3)],
  ['takes a time after midnight', night, '17:00', '17:00', at('01:00'), hours(8)],
])('opening late %s', (_title, slots, asked, answered, picked, expected) => {
  const today = slotOfToday(slots, at(asked));
  expect(openLate(picked, today, at(asked), at(answered))).toEqual(expected);
});

it('gives a day that is over times that have passed', () => {
  const {end} = slotOfToday(everyDay(['09:00', '17:00']), at('18:00'));
  expect(end).toEqual(at('17:00'));
});
