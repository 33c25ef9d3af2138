/*
 * Checks the addresses that the functions in `managerUrls` build from the store, the route's
 * values and the app's language. Each test starts with an empty store, a configured site and Thai
 * as the language. The report tests also store a period, and those with a relative one fix the
 * clock, because the dates in the query depend on today.
 */
import {store} from '@/app/store';
import {REPORT_DATE} from '@/base/constants/dates';
import {eventConfig} from '@/config/state/config';
import {i18n} from '@/i18n/i18n';
import {eventReport} from '@/shared/reports/state/report';

import {campaignUrl, metricsUrl, promotionUrl, reportUrl} from './managerUrls';

const {dispatch, getState} = store;

// The language is kept outside the store, so the reset doesn't undo the test that switches it to
// Chinese.
beforeEach(() => {
  dispatch({type: 'RESET'});
  dispatch(eventConfig.setConfig({omxConfig: {omxManagerUrl: 'https://m.example'}}));
  i18n.locale = 'th';
});
afterEach(() => jest.useRealTimers());

// `page` wins over `id`. "constructor" would be found on a plain object, but not in a `Map`, so it
// falls back to "eligible", and so does an id with characters other than letters, digits, "_" and
// "-".
test.each([
  [{page: 'approved', id: 5}, 'approved'],
  [{page: 'pendingTerms'}, 'pending-terms'],
  [{page: 'eligible', id: 5}, 'eligible'],
  [{page: 'constructor'}, 'eligible'],
  [{id: 5}, '5'],
  [{id: 'a_B-1'}, 'a_B-1'],
  [{id: 'a/../b'}, 'eligible'],
  [{}, 'eligible'],
])('the address of the campaign page for %j', (params, path) => {
  expect(campaignUrl(getState(), params, 7)).toBe(`https://m.example/businesses/7/campaign/${path}`);
});

test.each([
  ['ready-to-pick-up', '/ready-to-pickup'],
  ['complaint', '/complain-detail'],
  [undefined, ''],
])('the address of the metrics page %s', (page, path) => {
  expect(metricsUrl(getState(), page, 7)).toBe(`https://m.example/businesses/7/metrics${path}`);
});

test('the promotions page gets Chinese as its language, too', () => {
  i18n.locale = 'zh';
  expect(promotionUrl(getState(), 7)).toBe('https://m.example/businesses/7/promotion?locale=zh');
});

/**
 * Months count from 0, so these are 1 and 9 May 2025.
 */
const custom = {customStartDate: new Date(2025, 4, 1), customEndDate: new Date(2025, 4, 9)};

// On 9 April, the last 7 days are 2 to 8 April: they end yesterday, and the stored custom dates
// play no part. A campaign's report gets no dates here, and a slash in its id is encoded, so the
// id stays one part of the path.
test.each([
  [{}, 'sales', 'endDate=2025-04-08&locale=th&startDate=2025-04-02'],
  [{report: 'menuItem'}, 'menus/menu-items', 'endDate=2025-04-08&locale=th&startDate=2025-04-02'],
  [{report: 'menu', page: 'own/path'}, 'own/path', 'endDate=2025-04-08&locale=th&startDate=2025-04-02'],
  [{report: 'campaign', campaignId: '../x'}, 'campaigns/..%2Fx', 'locale=th'],
  [{report: 'campaign'}, 'campaigns/', 'locale=th'],
])('the address of the report %j', (params, path, query) => {
  jest.useFakeTimers({now: new Date(2025, 3, 9, 10)});
  dispatch(eventReport.setDate({type: REPORT_DATE.last7, ...custom}));
  expect(reportUrl(getState(), params)).toBe(`https://m.example/report/${path}?${query}`);
});

// 11 March to 9 April is 30 days including today. Calculated like the last 7 days above, the
// period would end on 8 April instead.
test('a period that was chosen today and includes today stays the same', () => {
  jest.useFakeTimers({now: new Date(2025, 3, 9, 10)});
  const chosen = {startDate: new Date(2025, 2, 11), endDate: new Date(2025, 3, 9, 23, 59)};
  dispatch(eventReport.setDate({type: REPORT_DATE.last30, ...chosen}));
  expect(reportUrl(getState(), {report: 'promotion'})).toContain('endDate=2025-04-09&locale=th&startDate=2025-03-11');
});

test('a report for one branch, with dates chosen by the user', () => {
  dispatch(eventReport.setDate({type: REPORT_DATE.custom, ...custom}));
  // Given a text, `toMatch` looks for it as it stands, so the "?" is no pattern.
  expect(reportUrl(getState(), {}, 'P7')).toMatch('?businessIds=P7&endDate=2025-05-09&locale=th&startDate=2025-05-01');
});

// The site is configured, so the missing shop alone empties the addresses. `reportUrl` isn't here
// because without a shop it covers all shops.
test('without a managed shop, the addresses are empty', () => {
  expect([campaignUrl(getState(), {}), metricsUrl(getState(), 'penalty'), promotionUrl(getState())]).toEqual([
    '',
    '',
    '',
  ]);
});
