/*
 * Checks the pure functions behind the delivery-hours form: grouping slots by equal periods,
 * flattening them again, and the rules by which a group loses days or disappears.
 */
import {groupDays, setGroup, toggleDay, toSlots} from './dayGroups';

const morning = {from: '09:00', to: '12:00'};
const evening = {from: '13:00', to: '17:00'};

test('days with the same periods in the same order share a group', () => {
  const hours = [
    {day: 'MONDAY', ...morning},
    {day: 'WEDNESDAY', ...evening},
    {day: 'TUESDAY', ...morning},
    {day: 'MONDAY', ...evening},
    {day: 'TUESDAY', ...evening},
    {day: 'WEDNESDAY', ...morning},
    {day: 'HOLIDAY' as 'MONDAY', ...morning},
  ] as const;
  // The periods count in the order of the input, so Wednesday, with the evening first, gets its
  // own group. The HOLIDAY slot is dropped.
  const groups = groupDays([...hours]);
  expect(groups).toEqual([
    {days: ['MONDAY', 'TUESDAY'], times: [morning, evening]},
    {days: ['WEDNESDAY'], times: [evening, morning]},
  ]);
  // Two days with two periods each, plus one day with two, make 6 slots.
  expect(toSlots(groups)).toHaveLength(6);
});

test('a group disappears with the last of its days and periods', () => {
  const groups = [
    {days: ['MONDAY' as const], times: [morning]},
    {days: ['SUNDAY' as const], times: []},
  ];
  // The edited group may lose its last day and stay, as long as it has periods.
  const withoutDay = setGroup(groups, 0, toggleDay({days: ['MONDAY'], times: [morning]}, 'MONDAY'));
  expect(withoutDay).toEqual([{days: [], times: [morning]}, groups[1]]);
  expect(setGroup(withoutDay, 0, {days: [], times: []})).toEqual([groups[1]]);
});

test('a day belongs to the last group that has got it, and a group without its last day disappears', () => {
  const all = [
    {days: ['MONDAY' as const, 'SUNDAY' as const], times: [morning]},
    {days: [], times: [evening]},
  ];
  // Index 2 is the length of the list, so this adds a group.
  const withoutSunday = setGroup(all, 2, {days: ['SUNDAY'], times: []});
  expect(withoutSunday).toEqual([{days: ['MONDAY'], times: [morning]}, all[1], {days: ['SUNDAY'], times: []}]);
  // Monday's old group goes although it has a period. The group that never had a day stays.
  expect(setGroup(withoutSunday, 2, {days: ['SUNDAY', 'MONDAY'], times: [evening]})).toEqual([
    all[1],
    {days: ['SUNDAY', 'MONDAY'], times: [evening]},
  ]);
});
