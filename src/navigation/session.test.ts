/*
 * Runs onAppStart against the app's store and a test backend, while the load of the home stays
 * pending until a test calls finishMainMenu. A test can thus choose the order in which the home,
 * the user settings and the sign-out come. The results are read from the popup list, from
 * openedFor and from spies. The replacements must be registered before onAppStart, which starts
 * the load at once.
 */
import {store} from '@/app/store';
import {eventRemoteConfig} from '@/config/state/remoteConfig';
import {device} from '@/device/notifications/index.memory';
import {actionsPushToken} from '@/features/orders/alerts/operations/pushToken';
import {registerUserAndShopsLoad} from '@/home/loadUserAndShops';
import {api} from '@/services/api/client';
import {actionsNamespace} from '@/shared/namespaces/operations/namespace';
import {PrinterFactory} from '@/shared/printing/printers/PrinterFactory';
import {eventPopup, PopupName} from '@/store/state/popup';
import {eventUserSettings} from '@/store/state/userSettings';
import type {AppThunk} from '@/store/types';
import {backend, runBackend} from '@/testing/backend';

import {onAppStart, registerTodayOrders} from './session';

let finishMainMenu: () => void;
let openedFor: string[];

/**
 * The function that ends the load exists only after this thunk has been dispatched, so a test must
 * call onAppStart before finishMainMenu.
 */
const loadMainMenu = (): AppThunk<Promise<void>> => () => new Promise(resolve => (finishMainMenu = resolve));

const giveSettings = () =>
  store.dispatch(
    eventUserSettings.setUserSettings({
      id: 7,
      testingMode: false,
      subscribeMonthlyReport: false,
      subscribeWeeklyReport: false,
      acceptDailyBalanceReport: false,
      shouldChangePassword: true,
    }),
  );

/** Waits until the app has handled all responses. */
const settle = () => new Promise(resolve => setTimeout(resolve, 20));

runBackend();
beforeAll(() => void (api.endpoint = backend.url));

beforeEach(() => {
  store.dispatch({type: 'RESET'});
  // Without this mock, the app would try for ever to get a push token.
  jest.spyOn(actionsPushToken, 'getPushToken').mockReturnValue(async () => {});
  openedFor = [];
  registerUserAndShopsLoad(loadMainMenu);
  registerTodayOrders(state => openedFor.push(state));
});

test('a session starts without popups, and asks for a new password if the settings say so', async () => {
  store.dispatch(eventPopup.showPopup(PopupName.holidayPopup));
  const end = onAppStart();
  // Nothing has been awaited yet, so this proves that onAppStart clears the popups synchronously
  // and doesn't open orders before the home has loaded.
  expect([store.getState().popup.list, openedFor]).toEqual([[], []]);
  await settle();
  // Push messages don't wait for the home.
  expect(actionsPushToken.getPushToken).toHaveBeenCalled();
  giveSettings();
  finishMainMenu();
  await settle();
  expect([store.getState().popup.list, openedFor]).toEqual([[PopupName.changePassword], ['active']]);
  // The background service is on by default, so the app asks about battery restrictions.
  expect(device.exemptionRequests).toBe(1);
  end();
});

test.each([
  {case: 'come later than the home', isOver: false, popups: [PopupName.changePassword], loads: 1},
  {case: 'are those of whoever signs in next', isOver: true, popups: [], loads: 0},
])('the password popup and the groups of shops, if the settings $case', async ({isOver, popups, loads}) => {
  // This session doesn't contain the user's id. Only the settings do.
  const loadGroups = jest.spyOn(actionsNamespace, 'getNamespace').mockReturnValue(() => new Promise(() => {}));
  // A spy left from the previous row may still hold its calls, which would spoil the count.
  loadGroups.mockClear();
  const end = onAppStart();
  finishMainMenu();
  await settle();
  // The home has loaded, but the settings are still missing. Both the popup and the groups wait
  // for them.
  expect([store.getState().popup.list, loadGroups.mock.calls.length]).toEqual([[], 0]);
  // Ending comes before the settings arrive. The waits then resume, find that the session is over
  // and do nothing.
  if (isOver) end();
  giveSettings();
  await settle();
  expect([store.getState().popup.list, loadGroups.mock.calls.length]).toEqual([popups, loads]);
  end();
});

test('a session keeps the popups about a new version and about cancelled orders, which show only once', () => {
  const once = [PopupName.newVersionUpdate, PopupName.cancelOrder];
  for (const name of [PopupName.holidayPopup, ...once]) store.dispatch(eventPopup.showPopup(name));
  // The second pair of parentheses ends the session at once. The popups have been sorted out by
  // then.
  onAppStart()();
  expect(store.getState().popup.list).toEqual(once);
});

test('a session that ends while its main menu is loading opens nothing later', async () => {
  const end = onAppStart();
  end();
  finishMainMenu();
  await settle();
  expect([store.getState().popup.list, openedFor]).toEqual([[], []]);
});

test('terminals refresh the configuration until the session ends', async () => {
  // The session passes this result to the refresh, which starts a timer only for terminals.
  jest.spyOn(PrinterFactory, 'hasPrinter').mockReturnValue(true);
  const clear = jest.spyOn(globalThis, 'clearInterval');
  const set = jest.spyOn(globalThis, 'setInterval');
  store.dispatch(eventRemoteConfig.updateRemoteConfig({key: 'refreshConfigDisable', remoteConfigValue: 'false'}));
  const end = onAppStart();
  finishMainMenu();
  await settle();
  // Other code may set intervals too, so the delay of one minute identifies the right one. If none
  // matches, the index is -1, the timer is undefined and the next check fails.
  const timer = set.mock.results[set.mock.calls.findIndex(([, delay]) => delay === 60_000)]?.value;
  expect(timer).toBeDefined();
  end();
  expect(clear).toHaveBeenCalledWith(timer);
});
