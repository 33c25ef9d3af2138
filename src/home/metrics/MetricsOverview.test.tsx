/*
 * Tests the home's figures and penalty notices together, against a simulated backend and the real
 * store. Most tests start a session in a chosen situation, let the backend fail or hold certain
 * operations, and then render the home and press what it shows. Tracking events land in a shared
 * array, so that the tests can check them next to the navigation. The last tests call the helpers
 * for dates, penalties and cancellation reasons directly.
 */
import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';
import {store} from '@/app/store';
import {goBack} from '@/base/navigate';
import {addTrackingSink, type TrackingEvent} from '@/base/tracking';
import {eventRestaurant} from '@/store/state/restaurant';
import {backend, runBackend} from '@/testing/backend';
import {blank, frontParams, openScreens, renderNavigation} from '@/testing/navigation';
import {flagsOn, startOverAt} from '@/testing/session';
import {settled} from '@/testing/waiting';
import {selectCancellationTopReason} from './cancellation';
import {dateRangeFormat} from './dateRangeFormat';
import {MetricsOverview} from './MetricsOverview';
import {PenaltyWarning} from './PenaltyWarning';
import {findCanceledOrderPenalty, getMetricPenaltyTrackingCustom} from './penalties';
import {VisibilityDeboostPenaltyStatus} from './VisibilityDeboostPenaltyStatus';

runBackend();

/**
 * Shared by all tests and filled by the sink below, so a test must empty it before it counts
 * events.
 */
const tracked: TrackingEvent[] = [];
addTrackingSink({customTrackEvent: event => tracked.push(event)});

/**
 * Mounts the penalty warning below the card too, while the card holds its own. `findByTestId`
 * fails on two matches, so the tests also prove that the warning shows in one place only.
 */
const Figures = () => (
  <>
    <VisibilityDeboostPenaltyStatus />
    <MetricsOverview />
    <PenaltyWarning />
  </>
);

const openHome = () => renderNavigation({manageBranch: Figures, omxMetrics: blank, saleReport: blank, webview: blank});

/**
 * The dates come from the loaded penalty, so only their type is checked here. A later test checks
 * their format with fixed dates.
 */
const penalised = {penaltyStatus: true, penaltyPeriodStart: expect.any(String), penaltyPeriodEnd: expect.any(String)};

it('Each figure opens its own page', async () => {
  // In this situation, the shop has cancelled so many orders that it has a penalty.
  await startOverAt(backend, {situation: 'busy-lunch'});
  openHome();
  // The events expected below carry the penalty's data, so the penalty must be there before the
  // first press.
  await screen.findByTestId('manageBranch_reduceVisibility');
  await screen.findByTestId('manageBranch_performanceDetail_penaltyWarning');

  // Each row holds the element to press, the screen and params it should open, and the category of
  // its event.
  for (const [id, route, params, category] of [
    ['manageBranch_reduceVisibility', 'omxMetrics', {page: 'penalty'}, 'penaltyDetailSection'],
    ['manageBranch_performanceDetail', 'omxMetrics', undefined, 'metricDashboardSection'],
    [
      'manageBranch_performanceDetail_metricValue_canceledOrder',
      'omxMetrics',
      {page: 'cancellation'},
      'canceledOrderCard',
    ],
    ['manageBranch_performanceDetail_metricValue_readyToPickUp', 'omxMetrics', {page: 'ready-to-pick-up'}, 'rtpCard'],
    ['manageBranch_performanceDetail_metricValue_complain', 'omxMetrics', {page: 'complaint'}, 'complainedCard'],
    ['manageBranch_todaySalesDetail', 'saleReport', undefined, 'todaySalesButton'],
  ] as const) {
    // Emptied in place, since the sink keeps pushing to this same array. This drops impressions
    // and the events of the previous round.
    tracked.length = 0;
    fireEvent.press(await screen.findByTestId(id));
    expect([openScreens(), frontParams()]).toEqual([`main manageBranch ${route}`, params]);
    // An array of exactly one event shows that a press on a tile isn't also tracked as a press on
    // the card around it.
    expect(tracked).toEqual([
      expect.objectContaining({ec: category, c: route === 'omxMetrics' ? penalised : {newDesign: true}}),
    ]);
    // The next round expects a single screen above the home, so this one must close first.
    await act(async () => goBack());
  }
});

it('A press on the penalty warning opens its explanation', async () => {
  await startOverAt(backend, {situation: 'busy-lunch'});
  openHome();
  tracked.length = 0;
  fireEvent.press(await screen.findByTestId('manageBranch_performanceDetail_penaltyWarning'));
  // The press is tracked first. The second event is the impression that the bottom sheet sends
  // from an effect once it is visible.
  expect(tracked.map(({ec, c}) => [ec, c])).toEqual([
    ['penaltyInfoButton', penalised],
    ['metricDashboardSection', {cancelSectionStatus: 'None', layer: 'penaltyBottomSheet'}],
  ]);
  await act(async () => {});
});

it('If penalties fail to load, the home shows a retry button, but not if the server refuses the user', async () => {
  await startOverAt(backend, {situation: 'busy-lunch'});
  // Both requests fail, yet one retry line appears, and one press on it must bring back both
  // notices. The test relies on each failure applying to one request, as nothing undoes it before
  // the retry.
  for (const operation of ['getActivePenalty', 'getPenaltyWarnings']) backend.fail({operation, status: 500});
  const {unmount} = openHome();
  fireEvent.press(await screen.findByTestId('tryAgainLine'));
  await screen.findByTestId('manageBranch_reduceVisibility');
  await screen.findByTestId('manageBranch_performanceDetail_penaltyWarning');
  expect(screen.queryByTestId('tryAgainLine')).toBeNull();
  unmount();

  await startOverAt(backend, {situation: 'busy-lunch'});
  // Only the active penalty is refused. The warning still loads, which shows that one refusal
  // doesn't block the other request.
  backend.fail({operation: 'getActivePenalty', message: '403 Forbidden'});
  openHome();
  await screen.findByTestId('manageBranch_performanceDetail_penaltyWarning');
  // The absence of a retry line proves nothing until the responses are handled, so wait for them
  // first.
  await act(() => settled(backend, 50));
  expect(screen.queryByTestId('tryAgainLine')).toBeNull();
});

it('The home never shows the penalty of another shop', async () => {
  await startOverAt(backend, {situation: 'busy-lunch'});
  openHome();
  await screen.findByTestId('manageBranch_reduceVisibility');
  const business = store.getState().restaurant.value;
  if (!business) throw new Error('No shop');
  // Holds back the answer for the next shop, so that the moment between the switch and the
  // response can be examined.
  const respond = backend.hold({operation: 'getActivePenalty'});
  // Only the two ids differ from the first shop.
  const other = {...business, id: 9, businessInformation: {...business.businessInformation, id: 9}};
  await act(async () => void store.dispatch(eventRestaurant.setRestaurant(other)));
  // No answer for the new shop has arrived yet, so a penalty on the screen could only be the old
  // shop's.
  expect(screen.queryByTestId('manageBranch_reduceVisibility')).toBeNull();
  respond();
  await act(() => settled(backend, 50));
});

it('A figure has a placeholder while it loads, and an error message if that fails', async () => {
  await startOverAt(backend, {situation: 'busy-lunch'});
  // With this flag on, a placeholder replaces the sales during the first load. With it off, the
  // pressable card would be there at once, with a blank amount.
  flagsOn.add('refactor-show-error-popup-logic');
  backend.fail({operation: 'getMerchantPerformance', message: 'No'});
  const respond = backend.hold({operation: 'getSalesByPaymentMethod'});
  openHome();
  await screen.findByText(/^เกิดข้อผิดพลาด/);
  expect(screen.queryByTestId('manageBranch_todaySalesDetail')).toBeNull();
  respond();
  await screen.findByTestId('manageBranch_todaySalesDetail');
});

it('Each missing figure has its own retry button', async () => {
  await startOverAt(backend, {situation: 'busy-lunch'});
  for (const operation of ['getMerchantPerformance', 'getSalesByPaymentMethod']) {
    backend.fail({operation, message: 'No'});
  }
  openHome();
  await waitFor(() => expect(screen.getAllByTestId('tryAgainLine')).toHaveLength(2));
  // The sales come before the performance in the card, so the first retry line belongs to the
  // sales.
  fireEvent.press(screen.getAllByTestId('tryAgainLine')[0] as never);
  await screen.findByText(/^฿/);
  // `getByTestId` needs exactly one match, so this also checks that the first retry left the other
  // figure's line in place.
  fireEvent.press(screen.getByTestId('tryAgainLine'));
  await screen.findByTestId('manageBranch_performanceDetail_metricValue_canceledOrder');
  // The performance card opens a screen when pressed, and its retry line lies inside it. A retry
  // must not navigate.
  expect(openScreens()).toBe('main manageBranch');
});

// Years are those of the Thai Buddhist calendar, 543 ahead, with two digits: 2025 becomes 2568, so
// "68". A month or year that both ends share is written once, and a period of one day has no dash.
it.each([
  ['2025-03-03', '2025-03-09', '3 - 9 มี.ค. 68'],
  ['2025-02-28', '2025-03-06', '28 ก.พ. - 6 มี.ค. 68'],
  ['2024-12-29', '2025-01-04', '29 ธ.ค. 67 - 4 ม.ค. 68'],
  ['2025-03-05', '2025-03-05', '5 มี.ค. 68'],
])('The period from %s to %s becomes a short text', (start, end, text) => {
  expect(dateRangeFormat(start, end)).toBe(text);
});

it('The home only shows the penalty for cancellations that makes the shop less visible', () => {
  const penalty = (metricName: 'READY_TO_PICKUP' | 'CANCELLATION', action: 'ALERT' | 'VISIBILITY_DEBOOST') => ({
    penaltyStartTime: new Date(2025, 2, 3).getTime(),
    penaltyEndTime: new Date(2025, 2, 9, 23).getTime(),
    criteria: {metricName, penalty: {action}},
  });
  // Each of these meets just one of the two conditions: the first has the right action but the
  // wrong metric, the second the reverse.
  const others = [penalty('READY_TO_PICKUP', 'VISIBILITY_DEBOOST'), penalty('CANCELLATION', 'ALERT')];
  expect(findCanceledOrderPenalty(others)).toBeUndefined();
  const wanted = penalty('CANCELLATION', 'VISIBILITY_DEBOOST');
  expect(findCanceledOrderPenalty([...others, wanted])).toBe(wanted);
  // Months in `new Date` count from 0, so 2 is March. The end at 23:00 on the 9th still belongs to
  // that day.
  expect(getMetricPenaltyTrackingCustom(wanted)).toEqual({
    penaltyStatus: true,
    penaltyPeriodStart: '20250303',
    penaltyPeriodEnd: '20250309',
  });
});

// In the first case, "OTHERS" and "TIMEOUT" tie at 3, and the specific reason wins though it is
// listed later. In the second, an unknown reason leads with 5, and the result is undefined instead
// of the runner-up "OOS".
it.each([
  [
    [
      {reason: 'OTHERS', orderCount: 3},
      {reason: 'TIMEOUT', orderCount: 3},
      {reason: 'OOS', orderCount: 1},
    ],
    'TIMEOUT',
  ],
  [
    [
      {reason: 'NEW_REASON', orderCount: 5},
      {reason: 'OOS', orderCount: 2},
    ],
    undefined,
  ],
])('Of the cancellations %j, the top reason is %s', (items, reason) => {
  const state = {...store.getState(), metric: {cancellation: {items}}};
  expect(selectCancellationTopReason(state)).toBe(reason);
});
