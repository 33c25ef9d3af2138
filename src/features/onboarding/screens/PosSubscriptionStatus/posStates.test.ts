/*
 * Checks which steps `getPosOrderSteps` marks as reached, and with which dates.
 */
import {i18n} from '@/i18n/i18n';

import {getPosOrderSteps} from './posStates';

beforeAll(() => void (i18n.locale = 'en'));

/**
 * Months count from 0, so 4 is May. At 05:00 UTC, it is the same day in time zones from UTC-5 to
 * UTC+14.
 */
const day = (date: number) => Date.UTC(2026, 4, date, 5);

test.each([
  [
    ['CREATED', 'VERIFIED', 'CREATED'],
    ['03/05/26', '02/05/26', '', '', '', ''],
  ],
  [
    ['CREATED', 'ACTIVE'],
    ['01/05/26', '', '', '', '', '02/05/26'],
  ],
  [['PENDING_CANCELLATION'], ['', '', '', '', '', '']],
])('the dates of the steps after the states %s', (history, dates) => {
  // The entry at index 0 dates from 1 May, so a second `CREATED` at index 2 gives 03/05/26.
  const steps = getPosOrderSteps(history.map((status, index) => ({status, createdTime: day(index + 1)})));
  expect(steps.map(({date}) => date)).toEqual(dates);
  expect(steps.map(({isReached}) => isReached)).toEqual(dates.map(Boolean));
});
