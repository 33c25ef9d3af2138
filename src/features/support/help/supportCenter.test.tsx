/*
 * Runs the help centre and the troubleshooting against the real store, with a simulated backend
 * and in-memory devices. Each test starts from a fresh session with the configuration loaded, then
 * navigates by name and presses what staff would press. Navigation is judged by the screen in
 * front and its params, and device checks by the texts on screen. Several waits follow from the
 * self-check's timing: three seconds of spinner, then up to five for the network.
 */
import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';
import {store} from '@/app/store';
import {navigate} from '@/base/navigate';
import type {AnyScreen} from '@/base/screen';
import {actionsConfig} from '@/config/operations/config';
import {moveTo} from '@/device/appState/index.memory';
import {device} from '@/device/notifications/index.memory';
import {turn} from '@/device/volume/index.memory';
import {eventOrders} from '@/features/orders/order/state/orders';
import {i18n} from '@/i18n/i18n';
import {backend, runBackend} from '@/testing/backend';
import {blank, frontParams, openScreens, renderNavigation} from '@/testing/navigation';
import {flagsOn, startOverAt} from '@/testing/session';
import {stopTimers} from '@/testing/waiting';

import SupportCenterHome from './screens/SupportCenterHome/SupportCenterHome';
import TroubleShoot from './screens/TroubleShoot/TroubleShoot';

const {dispatch, getState} = store;
const isTesting = () => getState().userSettings.value?.testingMode;

/**
 * Only the help centre and the troubleshooting are rendered for real. The others need just a
 * registered name, so that the tests can see where a press leads and with which params.
 */
const screens: Record<string, AnyScreen> = {
  homepage: blank,
  supportCenterHome: SupportCenterHome,
  troubleShoot: TroubleShoot,
  omxWebview: blank,
  salesforceChat: blank,
  selfCancelContactCSOrders: blank,
};

runBackend();
// `void` drops the value of the assignment, since a Jest hook may return only a promise or
// undefined.
beforeAll(() => void (i18n.locale = 'en'));
beforeEach(async () => {
  await startOverAt(backend);

  // The help centre renders nothing without the configuration, so it has to be loaded before a
  // test navigates there.
  await dispatch(actionsConfig.getConfig());
});

it('the help centre opens articles, and a page or the chat for each topic', async () => {
  flagsOn.add('help-center-self-cancel');
  renderNavigation(screens);
  act(() => navigate('supportCenterHome'));
  fireEvent.press(screen.getByTestId('faq2'));
  expect(frontParams()).toEqual({title: 'FAQ', url: expect.stringContaining('help/2')});

  // The article is now in front, so each topic starts by going to the help centre again.
  act(() => navigate('supportCenterHome'));
  fireEvent.press(screen.getByTestId('supportCenter_contact'));
  fireEvent.press(screen.getByTestId('support_helpCancelOrderButton'));
  expect(openScreens()).toMatch(/selfCancelContactCSOrders$/);

  act(() => navigate('supportCenterHome'));
  fireEvent.press(screen.getByTestId('supportCenter_contact'));
  fireEvent.press(screen.getByTestId('support_helpOtherButton'));
  expect(frontParams()).toEqual({useCase: 'GENERAL_INQUIRY', restaurant: getState().restaurant.value});
});

it('test mode is switched on after a confirmation, and switched off without one', async () => {
  renderNavigation(screens);
  act(() => navigate('supportCenterHome'));
  // Looks up the switch at each call, so it never acts on an element from an earlier render.
  const turnSwitch = (isOn: boolean) => fireEvent(screen.getByTestId('supportCenter_testMode'), 'valueChange', isOn);
  turnSwitch(true);
  // The dialog must say so: other devices, such as the terminal at the counter, get no real orders either.
  screen.getByText(/all devices with this login/);
  fireEvent.press(screen.getByTestId('modal_cancel_button'));
  expect(isTesting()).toBe(false);

  // A known count of 3 proves that the -1 below comes from the confirmation and isn't a value left
  // from the start.
  dispatch(eventOrders.setCount({status: 'CREATED', value: 3}));
  turnSwitch(true);
  fireEvent.press(screen.getByTestId('modal_confirm_button'));
  // Checked without waiting: the count is reset right at the press, while the mode itself changes
  // only later.
  expect(getState().orders.created.count).toBe(-1);
  await waitFor(() => expect(isTesting()).toBe(true));
  // The switch has to be on screen again before it can be turned off.
  await screen.findByTestId('supportCenter_testMode');
  turnSwitch(false);
  await waitFor(() => expect(isTesting()).toBe(false));
});

it('the troubleshooting finds out why a device does not ring', async () => {
  // Two causes at once, so that the test sees each row report its own problem. The media volume
  // stays as it is, and the muted notification volume alone fails the sound check on Android.
  device.isAllowed = false;
  turn({notification: 0});
  renderNavigation(screens);
  act(() => navigate('troubleShoot'));
  await screen.findByText(/The permission is disabled/);
  expect(screen.getByText(/Notification sound is turned off/)).toBeTruthy();
  expect(screen.getByText('Google service is running.')).toBeTruthy();
  // Both failed rows have such a link. The sound row comes first and the notification row second,
  // so the last match opens the notification settings.
  fireEvent.press(screen.getAllByText(/Change setting/).at(-1) ?? screen.root);
  expect(device.settingsOpened).toBe(1);

  // The permission changes while the app is in the background. The return to the foreground must
  // start the checks by itself, without a press on the button.
  act(() => moveTo('background'));
  device.isAllowed = true;
  act(() => moveTo('active'));
  // The spinner alone takes 3 seconds, so the wait needs a longer limit.
  await screen.findByText(/The permission is enabled/, {}, {timeout: 5000});

  // The sound was still off in the second run. With this, the last problem is gone and the banner
  // can appear.
  turn({notification: 1});
  fireEvent.press(screen.getByTestId('troubleshooting_testButton'));
  // The old failure disappears at the press, before the new checks have run.
  expect(screen.queryByText(/sound is turned off/)).toBeNull();
  await screen.findByText('No errors found from troubleshooting');
}, 15_000);

// With a dropped response there is no configuration and no status, so the check fails. A 503
// carries a status, which proves that the server was reached, so the check passes.
it.each([
  ['a missing response means that the network has failed', {drop: true}, /Network connection failed/],
  ['an error of the server is no fault of the network', {status: 503}, 'You are connected to internet.'],
])('in the troubleshooting, %s', async (_, fault, result) => {
  // Set after `beforeEach` has loaded the configuration, so the fault meets only the request made
  // by the check.
  backend.fail({path: 'omx/config', ...fault});
  renderNavigation(screens);
  act(() => navigate('troubleShoot'));
  expect(await screen.findByText(result, {}, {timeout: 5000})).toBeTruthy();
});

it('the troubleshooting waits at most five seconds for a response', async () => {
  stopTimers();
  // The request stays open until `respond` is called, so only the time limit can end the first
  // check.
  const respond = backend.hold({path: 'omx/config'});
  renderNavigation(screens);
  act(() => navigate('troubleShoot'));
  // 3000 ms of spinner, then the full 5000 ms that the check allows for a response.
  await act(() => jest.advanceTimersByTimeAsync(3000 + 5000));
  expect(screen.getByText(/Network connection failed/)).toBeTruthy();
  // The next check shows no result until it has one.
  fireEvent.press(screen.getByTestId('troubleshooting_testButton'));
  // The checks start at 3000 ms, so the new request has waited 1000 of its 5000 ms. The old
  // failure must be gone although no new result exists yet.
  await act(() => jest.advanceTimersByTimeAsync(3000 + 1000));
  expect(screen.queryByText(/Network connection failed/)).toBeNull();
  // Answers within the limit, so this run ends with a success where the first one timed out.
  respond();
  expect(await screen.findByText('You are connected to internet.')).toBeTruthy();
});
