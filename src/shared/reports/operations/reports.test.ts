/*
 * Runs report and restaurant-settings actions against the app's real store, with a fake backend
 * that answers their requests. Each test dispatches an action and then checks the store or the
 * promise. The backend is reset and the owner signed in before each test, so a failure set up with
 * `backend.fail` doesn't reach the next one.
 */
import {store} from '@/app/store';
import {actionsRestaurantSettings} from '@/features/settings/operations/restaurantSettings';
import {backend, runBackend} from '@/testing/backend';
import {signInAt} from '@/testing/session';
import {eventReport} from '../state/report';
import {actionsReports} from './reports';

const {dispatch, getState} = store;
const report = () => getState().report.value;

runBackend();
beforeEach(async () => {
  backend.reset();
  await signInAt(backend, 'owner@example.com');
});

test('a sales report gets the sum of its two graphs, and a failed request ends the loading state', async () => {
  dispatch(eventReport.setOrderReport({cashGraph: [1, 2], epaymentGraph: [10, 20]}));
  // The graphs are added index by index: 1 + 10 = 11 and 2 + 20 = 22.
  expect(report().orderReport.totalGraph).toEqual([11, 22]);

  await dispatch(actionsReports.update({}));
  expect(report()).toMatchObject({isFetching: false, orderReport: {numberOfOrders: expect.any(Number)}});
  // The total has one entry per entry of `epaymentGraph`, so 24 shows that the response has
  // replaced the two-entry graphs above.
  expect(report().orderReport.totalGraph).toHaveLength(24);

  backend.fail({path: 'bff-proxy/report/1001', status: 500});
  await expect(dispatch(actionsReports.updateWithId(1001, {}))).rejects.toThrow('500');
  // The error must reach the caller and still clear the flag.
  expect(report().isFetching).toBe(false);
});

test('setDate keeps the fields that are not given', () => {
  // Read before the dispatch, to compare the dates with those that the merge leaves.
  const {startDate, endDate} = report().date;
  dispatch(actionsReports.setDate({type: 1}));
  expect(report().date).toMatchObject({type: 1, startDate, endDate});
});

test('sendReport rejects if the server refuses the e-mail', async () => {
  const range = {restaurantId: 1001, startDate: '2025-01-01', endDate: '2025-01-31'};
  await expect(dispatch(actionsReports.sendReport(range))).resolves.toEqual({success: true});
  backend.fail({operation: 'sendDateRangeSummaryReport', message: '400 No address'});
  await expect(dispatch(actionsReports.sendReport(range))).rejects.toMatchObject({statusCode: '400'});
});

test('the settings of the restaurant are those of the last response', async () => {
  await dispatch(actionsRestaurantSettings.getRestaurantSettings(1001));
  expect(getState().restaurantSettings.value).toMatchObject({autoAccept: false});
  const change = {governmentCampaignSettings: {isSignupBannerEnabled: true}};
  // Leaves out `autoAccept`, which must still be in the store after the update.
  await dispatch(actionsRestaurantSettings.updateRestaurantSettings(1001, change));
  expect(getState().restaurantSettings).toMatchObject({isFetching: false, value: {autoAccept: false, ...change}});
});
