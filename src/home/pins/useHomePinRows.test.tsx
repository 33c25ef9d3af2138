/*
 * Renders the rows of home pins inside a real navigation with blank target pages, against the
 * app's own store and a simulated backend. The tests change remote settings or the shop through
 * the store, press pins by test ID, and then check the order of the pins, the open pages or the
 * stored state. The store is shared by all tests, so each one begins with `openHome`, which starts
 * the session over before it renders.
 */
import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';
import {store} from '@/app/store';
import {goBack} from '@/base/navigate';
import {eventRemoteConfig} from '@/config/state/remoteConfig';
import {dateLib} from '@/i18n/dates';
import {t} from '@/i18n/i18n';
import {actionsChain} from '@/store/operations/chain';
import {actionsStorage} from '@/store/operations/storage';
import {eventRestaurant} from '@/store/state/restaurant';
import {backend, runBackend} from '@/testing/backend';
import {blank, frontParams, openScreens, renderNavigation} from '@/testing/navigation';
import {flagsOn, startOverAt} from '@/testing/session';
import {stopTimers} from '@/testing/waiting';

import {useHomePinRows} from './useHomePinRows';

const {dispatch, getState} = store;

runBackend();

/**
 * A page must be listed in one of these two arrays before a test can open it.
 */
const routes = ['saleReport', 'selectReportType', 'rewardcardMain', 'rewardSetting', 'finance', 'omxMetrics'];
const others = ['promotionList', 'promotionType', 'marketplace', 'supportCenterHome', 'dealPage', 'omxWebview'];

/** Changes remote settings. The platform sends all values as text. */
const remote = (values: object) =>
  act(async () => {
    // Each value becomes JSON text on its own, so `{promotion_disable: false}` is sent as
    // `{promotion_disable: 'false'}`.
    const texts = Object.entries(values).map(([key, value]) => [key, JSON.stringify(value)]);
    dispatch(eventRemoteConfig.setRemoteConfig(Object.fromEntries(texts)));
  });

const Pins = () => useHomePinRows();

/**
 * `prepare` runs after the session starts over and before the first render, so it can set up what
 * the first visit meets. The promise resolves only once the marketplace pin, which loads late, is
 * there.
 */
async function openHome(remoteValues = {}, prepare = () => {}) {
  await startOverAt(backend);
  prepare();
  await remote(remoteValues);
  await dispatch(actionsStorage.set('newBadgeIds', []));
  const blanks = Object.fromEntries([...routes, ...others].map(name => [name, blank]));
  const home = renderNavigation({manageBranch: Pins, ...blanks});
  await screen.findByTestId('marketplace');
  return home;
}

/**
 * Lists the pins in the order on the screen, without the suffix: `support_text` becomes `support`.
 * An empty place has no text, so it isn't in the list.
 */
const shown = () => screen.getAllByTestId(/_text$/).map(({props}) => String(props.testID).replace(/_text$/, ''));

/**
 * The merge is shallow. To change one nested field, pass the whole nested object, as the mart test
 * does with `businessInformation`.
 */
const changeShop = (changes: object) =>
  act(async () => {
    const business = getState().restaurant.value;
    if (business) dispatch(eventRestaurant.setRestaurant({...business, ...changes}));
  });

/**
 * The promotion pin is missing here, since it shows only after a test sets `promotion_disable` to
 * false.
 */
const byDefault = [
  'manageBranch_serviceFee',
  'metrics',
  'manageBranch_report',
  'marketplace',
  'support',
  'deal',
  'manageBranch_rewardcard',
];

it('The pins are in the order of the remote setting, and those that it does not list come first', async () => {
  const {unmount} = await openHome();
  expect(shown()).toEqual(byDefault);
  unmount();

  await openHome({homePinPriority: ['SUPPORT', 'METRICS'], promotion_disable: false});
  // `indexOf` gives -1 for unlisted keys, 0 for `SUPPORT` and 1 for `METRICS`, so these two end
  // the list. The sort is stable, so the others keep their order from `useAllPins`, where the
  // promotion is first.
  expect(shown().slice(-2)).toEqual(['support', 'metrics']);
  expect(shown()[0]).toBe('promotion');

  await act(async () => dispatch(actionsChain.updateBusinessType('CLOUD_KITCHEN')));
  expect(shown()).toEqual(['manageBranch_report', 'support']);
});

it('A mart has no performance pin, and a shop with a POS can choose between reports', async () => {
  await openHome();
  const {businessInformation} = getState().restaurant.value ?? {};
  await changeShop({posEnabled: true, businessInformation: {...businessInformation, uiMode: 'MART'}});
  expect(shown()).not.toContain('metrics');
  await act(async () => fireEvent.press(screen.getByTestId('manageBranch_report')));
  expect(openScreens()).toBe('main manageBranch selectReportType');
});

it.each([
  ['manageBranch_serviceFee', 'finance', undefined],
  ['manageBranch_report', 'saleReport', undefined],
  ['manageBranch_rewardcard', 'rewardcardMain', undefined],
  ['promotion', 'promotionList', {promotionType: 'SMP'}],
  ['deal', 'dealPage', undefined],
])('The pin %s opens the page %s', async (pin, route, params) => {
  await openHome();
  await remote({promotion_disable: false});
  await act(async () => fireEvent.press(screen.getByTestId(pin)));
  expect([openScreens(), frontParams()]).toEqual([`main manageBranch ${route}`, params]);
});

it('A shop with the POS of the platform is told to use reward cards there', async () => {
  await openHome();
  await changeShop({mxEnabled: true});
  fireEvent.press(screen.getByTestId('manageBranch_rewardcard'));
  expect(openScreens()).toBe('main manageBranch');
  expect(getState().customAlert.title).toBeTruthy();
});

const day = (offset: number) => dateLib().add(offset, 'day').format('DDMMYYYY');
const badge = (changes: object) => ({
  id: 7,
  badges: [
    {id: 'support', acceptVersion: '', startDate: day(0), endDate: day(1), text: {th: 'ใหม่', en: 'New'}, ...changes},
  ],
});

// The end date is exclusive: a badge from yesterday to today is already gone, while one from today
// to tomorrow shows.
it.each([
  [{}, true],
  [{startDate: day(-1), endDate: day(0)}, false],
  [{startDate: day(1), endDate: day(2)}, false],
  [{startDate: ''}, false],
  [{acceptVersion: '999.0.0'}, false],
  [{acceptVersion: 'any'}, true],
  [{id: 'metrics'}, false],
])('A remote badge with %j shows: %j', async (changes, isThere) => {
  await openHome();
  await remote({badge: badge(changes)});
  expect(screen.queryByTestId('homepin_newBadge_support') !== null).toBe(isThere);
});

it('A press on the pin removes its remote badge, unless the badge is permanent', async () => {
  await openHome();
  await remote({badge: badge({everyRestaurant: true})});
  await act(async () => fireEvent.press(screen.getByTestId('support')));
  await waitFor(() => expect(getState().storage.newBadgeIds).toEqual(['7_support_1001']));
  await act(async () => goBack());
  expect(screen.queryByTestId('homepin_newBadge_support')).toBeNull();
  await remote({badge: badge({permanent: true})});
  await act(async () => fireEvent.press(screen.getByTestId('support')));
  // The one entry is from the first press. Pressing a pin with a permanent badge stores nothing.
  expect(getState().storage.newBadgeIds).toHaveLength(1);
});

it('A pin from the remote setting opens its web page', async () => {
  const pin = {id: 'fair', key: 'FAIR', title: {th: 'งาน', en: 'Fair'}, icon: 'https://merchant.example/fair.png'};
  const page = {link: 'https://merchant.example/fair?shop=RESTAURANT_ID', requestAppPermission: ['Camera', 'Contacts']};
  await openHome({customHomePin: {...pin, ...page, allowedVersion: ''}});
  // The custom pin is last in `useAllPins`, but `FAIR` isn't in the priority list, so it sorts to
  // the front.
  expect(shown()[0]).toBe('customHomePin');
  await act(async () => fireEvent.press(screen.getByTestId('customHomePin')));
  const {publicId} = getState().restaurant.value?.businessInformation ?? {};
  expect(frontParams()).toEqual({
    url: `https://merchant.example/fair?shop=${publicId}`,
    requestPermissions: ['camera'],
  });
});

it('The pins keep their places while the home reloads', async () => {
  flagsOn.clear();
  await openHome();
  // Returning to the home loads the marketplace again. The held answer keeps that request open
  // during the check.
  const respond = backend.hold({operation: 'shouldShowMarketplace'});
  await act(async () => fireEvent.press(screen.getByTestId('support')));
  await act(async () => goBack());
  expect(shown()).toEqual(byDefault);
  respond();
  await act(async () => {});
});

it('At the first visit, the marketplace pin has its place before it loads', async () => {
  let respond = () => {};
  // Not awaited here: `openHome` waits for the marketplace pin, which can't appear before
  // `respond`.
  const home = openHome({}, () => {
    respond = backend.hold({operation: 'shouldShowMarketplace'});
  });
  await waitFor(() => screen.getByTestId('support'));
  await act(() => new Promise(resolve => setTimeout(resolve, 400)));
  expect(shown()).toEqual(byDefault.filter(id => id !== 'marketplace'));
  respond();
  await home;
  // `useSteadyPins` puts new pins last, so the marketplace in its usual position shows that its
  // place was kept.
  expect(shown()).toEqual(byDefault);
});

it('A hint points to the sales report for five seconds, and then leaves its space empty', async () => {
  const setNewOrders = (value: number) => dispatch({type: 'order/setCount', payload: {status: 'CREATED', value}});
  await openHome({}, () => setNewOrders(1));
  // The clock must stop before the hint appears, so that its interval runs on the test's time.
  stopTimers();
  act(() => void setNewOrders(0));
  await act(async () => fireEvent.press(screen.getByTestId('support')));
  await act(async () => goBack());
  const hint = screen.getByText(t('report.firstTimeToolTip'));
  const pass = (seconds: number) => {
    // Each second needs its own `act`. The tick subtracts from the `secondsLeft` of the last
    // render, so four ticks without a render between them would count as one.
    for (let passed = 0; passed < seconds; passed++) act(() => jest.advanceTimersByTime(1000));
  };
  pass(4);
  expect(hint).toBeVisible();
  // After four seconds `secondsLeft` is 1. The fifth makes it 0, which hides the hint but leaves
  // it mounted.
  pass(1);
  expect(hint).not.toBeVisible();
  jest.useRealTimers();
});
