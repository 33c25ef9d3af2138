/*
 * Tests the debug menu, the two log screens and the floating panel against the app's real store,
 * with a test backend and in-memory versions of the device modules. A test presses buttons by
 * their text, then checks the store, the requests that reached the backend or what the memory
 * modules recorded. The store is shared by all tests here, so those that count or look up log
 * entries clear the log first.
 */
import {act, fireEvent, render, screen, waitFor} from '@testing-library/react-native';
import {Provider} from 'react-redux';
import {store} from '@/app/store';
import * as build from '@/base/build';
import {clipboard} from '@/device/clipboard';
import {reported} from '@/device/crashReports/index.memory';
import {calls, iminPrinter, plugged} from '@/device/printers/index.memory';
import {stored} from '@/device/storage/index.memory';
import {shownAlerts} from '@/device/systemAlert/index.memory';
import {i18n} from '@/i18n/i18n';
import {api} from '@/services/api/client';
import {actionsDebug} from '@/services/api/operations/debug';
import {currentGateway} from '@/services/graphql/endpoint';
import {backend, runBackend} from '@/testing/backend';
import {signInAt, startOverAt} from '@/testing/session';
import {until} from '@/testing/waiting';

import {LogRequestButton} from './LogRequestButton';
import {DebugMenu} from './menu/DebugMenu';
import LogRequest from './screens/LogRequest/LogRequest';
import LogTracker from './screens/LogTracker/LogTracker';

const {dispatch, getState} = store;

runBackend();
// The tests look up widgets by their English texts. `void` drops the assigned value, as a Jest
// hook may return only a promise or nothing.
beforeAll(() => void (i18n.locale = 'en'));
beforeEach(() => startOverAt(backend));

const open = (page: React.ReactElement) => render(<Provider store={store}>{page}</Provider>);
const press = (text: string) => fireEvent.press(screen.getByText(text));
/**
 * Wrapped in `act`, because components that are already on the screen may render again when the
 * store changes.
 */
const track = (ec: string) => act(() => dispatch(actionsDebug.addLogTracker({data: {ec}, isTrackToAppsFlyer: false})));

describe('the debug menu', () => {
  test('switches the app to another gateway, and ignores a late response of the old one', async () => {
    open(<DebugMenu />);
    // Keeps the answer to this request back until `respond()` is called, so that the address can
    // change while the request is under way.
    const respond = backend.hold({path: 'omx/config'});
    const change = (address: string) => fireEvent.changeText(screen.getByLabelText('endpoint'), address);
    // The added "?" makes the text differ from the current address, though host and port stay the
    // same.
    change(`${backend.url}?`);
    const before = getState().config.value;
    // Another address as text, but both names mean this machine, so the same test backend can play
    // the new gateway.
    change(backend.url.replace('localhost', '127.0.0.1'));
    // REST client, GraphQL gateway and storage must all have the new address at once, before any
    // answer has come.
    expect([api.endpoint, currentGateway().domain, stored.get('endpoint')]).toEqual(
      Array(3).fill(backend.url.replace('localhost', '127.0.0.1')),
    );
    respond();
    // Waiting for a new config alone would not do: the backend must be idle too, so that the held
    // answer has also gone out before the checks.
    await act(() => until(() => getState().config.value !== before && backend.isIdle()));
    expect(getState().config.value?.dpqConfig.omxMigrateFeatureFlag).toBeDefined();
    await waitFor(() => screen.getByText('getOrderByIdAllowedVersion'));
  });

  test('can not switch the gateway for a signed-in user, and is empty in release builds', () => {
    const {rerender} = open(<DebugMenu disableEndpointChange />);
    expect(screen.getByText(`Current API Server: ${backend.url}`)).toBeTruthy();
    expect(screen.queryByLabelText('endpoint')).toBeNull();
    // The component does not notice this change by itself, so the menu is rendered again below.
    jest.replaceProperty(build, 'isSandbox', false);
    rerender(
      <Provider store={store}>
        <DebugMenu />
      </Provider>,
    );
    expect(screen.toJSON()).toBeNull();
    // Puts `isSandbox` back, or the menu would stay empty in the tests that follow.
    jest.restoreAllMocks();
  });

  test('shows notifications of orders that do not exist', async () => {
    await signInAt(backend);
    open(<DebugMenu />);
    press('Add ORDER notification');
    expect(getState().notification.localNotification).toEqual([
      {text: 'Test', data: {isAutoAccept: false, restaurantId: -1}},
    ]);
    // The cancellation empties the list of local notifications and goes to a list of its own.
    press('Add CANCEL notification');
    expect(getState().notification).toMatchObject({localNotification: [], cancelNotification: [{text: 'Test'}]});

    press('acknowledgeNotification');
    const sent = () => backend.requests.find(({path}) => path.endsWith('acknowledge-notification'));
    await until(() => Boolean(sent()));
    // `toMatchObject` compares the length of arrays, so there must be exactly four entries. The
    // `{}` at the end accepts any object.
    expect(sent()?.body).toMatchObject({
      data: [{value: '{"from":"TEST TEST TEST"}'}, {value: 'TESTORDERID'}, {value: expect.stringMatching(/^\d+$/)}, {}],
    });
  });

  // Both kinds of error must end up in the same place in the store, so one test body serves for
  // both.
  test.each(['TEST GQL ERROR', 'TEST REST ERROR'])('shows the error popup after "%s"', async button => {
    open(<DebugMenu />);
    press(button);
    await waitFor(() => expect(getState().errorPopup.apiError).toBeTruthy());
  });

  test('crashes the app only after a second press', () => {
    open(<DebugMenu />);
    press('CRASH TEST CRASHLYTICS');
    // Relies on the order of the buttons: cancel first. If no alert was shown, both are undefined
    // and the expectation of one crash fails.
    const [cancel, confirm] = shownAlerts.at(-1)?.buttons ?? [];
    cancel?.onPress?.();
    expect(reported.crashes).toBe(0);
    confirm?.onPress?.();
    expect(reported.crashes).toBe(1);
  });

  test('prints information about the terminal', async () => {
    plugged.imin = iminPrinter('1.3.1');
    open(<DebugMenu />);
    press('TEST PRINTING');
    // Waits for this call, so that the printed texts have been recorded before they are read.
    await until(() => calls.some(([name]) => name === 'exitPrinterBuffer'));
    // Joins the texts of all `printText` calls, so the test does not depend on how the output is
    // split into calls.
    const paper = calls.flatMap(([name, text]) => (name === 'printText' ? [text] : [])).join('');
    // The dot does not match line breaks, so the JSON must be on a single line, followed by five
    // line breaks.
    expect(paper).toMatch(/^TEST PRINTING\n\{"UniqueIdSync":"test-device-id","Brand":"Test brand".+\}\n{5}$/);
    plugged.imin = undefined;
  });
});

test('texts copied from the logs contain no credentials', async () => {
  // All secrets have the value "hidden", so one search finds any leak: from the top level, from
  // the nested list, or from the address of the web page below.
  const secrets = {accessToken: 'hidden', pin: 'hidden', deep: [{newPassword: 'hidden'}]};
  const request = {url: 'auth/login', method: 'POST', data: JSON.stringify(secrets)};
  // With a single request in the log, each button text below occurs once. `getByText` fails if it
  // finds several.
  dispatch(actionsDebug.clearLogRequest());
  dispatch(actionsDebug.addLogRequest({request, response: {data: JSON.stringify(secrets), kept: 1}, isError: true}));
  dispatch(actionsDebug.addLogWebviewMessage({payload: JSON.stringify(secrets), url: 'https://page/#token=hidden'}));
  open(<LogRequest />);
  for (const button of ['Copy All', 'View request', 'View response']) press(button);
  // The first "COPY" button is skipped. The other two belong to the request and the response that
  // were just opened.
  const [, copyBody, copyResponse] = screen.getAllByText('COPY');
  const copied = [await clipboard.paste()];
  // The clipboard holds one text at a time, so each copy is read before the next press.
  for (const button of [copyBody, copyResponse]) {
    if (button) fireEvent.press(button);
    copied.push(await clipboard.paste());
  }
  // Finding the mask in each text shows that the credentials were replaced, and that none of the
  // copies is empty.
  expect(copied.every(text => text.includes('***'))).toBe(true);
  // Also covers the alert's state in the store, not just the clipboard.
  expect(copied.join() + JSON.stringify(getState().customAlert)).not.toContain('hidden');
});

test('the event list updates only with a search, and is empty after the log is cleared', () => {
  dispatch(actionsDebug.clearLogTracker());
  track('newOrderToast');
  track('login');
  // Without this, `LogRequestButton` draws nothing, and the steps below would not find its
  // buttons.
  dispatch(actionsDebug.setEnableDebug(true));
  open(
    <>
      <LogTracker />
      <LogRequestButton />
    </>,
  );
  track('laterOrder');
  expect(screen.queryByText('laterOrder')).toBeNull();
  // The search ignores case: "ORDER" finds "laterOrder" but not "login". It also brings in the
  // event tracked since the list was opened.
  fireEvent.changeText(screen.getByLabelText('Event Category'), 'ORDER');
  expect(screen.getByText('laterOrder')).toBeTruthy();
  expect(screen.queryByText('login')).toBeNull();

  // Unlike the list, the panel counts the late event at once: two before opening and one after
  // make 3. The press unfolds the part with the clear button.
  press('Tracker(3)');
  fireEvent.press(screen.getByLabelText('Clear trackers'));
  // Clearing does not make the list live: this new event stays out of it as well.
  track('next');
  expect(screen.getByText('No Tracker')).toBeTruthy();
});
