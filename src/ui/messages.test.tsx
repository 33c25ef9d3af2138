/*
 * Tests what lies over the screens: custom alerts, toasts, the spinner overlay and system alerts.
 * The alert and toast tests dispatch to the app's store and look at what `CustomAlert` and `Toast`
 * draw from it, while the spinner tests draw pages of their own in a navigator. Fake time lets a
 * test stop just before and just after a timeout. The store outlives each test, so it is reset
 * before the next one.
 */
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {useState} from 'react';
import {Modal} from 'react-native';
import {Provider} from 'react-redux';
import {store} from '@/app/store';
import {goBack, navigate} from '@/base/navigate';
import {markFailureHandled, registerErrorPopup} from '@/base/showFailure';
import {press as pressBackKey} from '@/device/backKey/index.memory';
import {shownAlerts} from '@/device/systemAlert/index.memory';
import {actionsAlert} from '@/store/operations/alert';
import {blank, renderNavigation} from '@/testing/navigation';
import {tap} from '@/testing/tap';

import {AlertAPI} from './alertApi';
import {CustomAlert} from './CustomAlert';
import {actionsToast} from './operations/toast';
import {Spinner, SpinnerOverlay} from './Spinner';
import {Toast} from './Toast';

beforeEach(() => {
  jest.useFakeTimers();
  store.dispatch({type: 'RESET'});
  render(
    <Provider store={store}>
      <CustomAlert />
      <Toast />
    </Provider>,
  );
});
afterEach(() => {
  jest.useRealTimers();
});

const raise = (...[title, message, buttons]: Parameters<typeof actionsAlert.setCustomAlert>) =>
  act(() => store.dispatch(actionsAlert.setCustomAlert(title, message, buttons)));

it('an alert that is raised by the button of another alert stays open', () => {
  // The primary button is the second of the two, "Leave". Its handler raises the next alert while
  // the first is being answered, so the closing must hit only the first.
  const ask = () => store.dispatch(actionsAlert.setCustomAlert('Second'));
  raise('First', 'Leave?', [{text: 'Stay'}, {text: 'Leave', onPress: ask}]);
  fireEvent.press(screen.getByTestId('customAlert_primary'));
  expect(screen.getByTestId('customAlert_title')).toHaveTextContent('Second');
  fireEvent.press(screen.getByTestId('customAlert_primary'));
  expect(screen.queryByTestId('customAlert_view')).toBeNull();
});

it('closing an alert shows the alerts behind it again, each once, unless they were closed meanwhile', () => {
  const title = () => screen.queryByTestId('customAlert_title')?.props.children;
  const close = () => {
    // A new alert ignores presses at first.
    act(() => jest.advanceTimersByTime(1000));
    fireEvent.press(screen.getByTestId('customAlert_primary'));
  };
  // The same array is passed again below, to close this alert while others cover it.
  const question = [{text: 'Stay'}, {text: 'Leave'}];
  raise('Changed by a colleague');
  raise('Leave?', '', question);
  raise('No ticket');
  raise('No paper');
  raise('No paper');
  act(() => store.dispatch(actionsAlert.closeCustomAlert(question)));
  // Of the four titles, "Leave?" is closed from behind, and the double "No paper" counts once. So
  // three presses close the rest, and the last title is undefined.
  const seen = [title()];
  for (let left = 3; left > 0; left--) {
    close();
    seen.push(title());
  }
  expect(seen).toEqual(['No paper', 'No ticket', 'Changed by a colleague', undefined]);
});

it('a quick second press doesn’t answer the alert behind, unless both buttons have the same text', () => {
  let now = 1_000_000;
  const clock = jest.spyOn(performance, 'now').mockImplementation(() => now);
  const title = () => screen.queryByTestId('customAlert_title')?.props.children;
  const titleAfter = (milliseconds: number) => {
    now += milliseconds;
    tap(screen.getByTestId('customAlert_primary'));
    return title();
  };
  raise('No paper', '', [{text: 'OK'}]);
  raise('Cancel the order?', '', [{text: 'Confirm'}]);
  raise('Accepted already', '', [{text: 'OK'}]);
  raise('No ticket', '', [{text: 'OK'}]);
  // The alerts come up from last to first. The first press after 450 ms is taken, since "OK"
  // follows "OK". The second is ignored, since "Confirm" follows "OK". The last press comes 750 ms
  // after "Cancel the order?" came up and is taken, so an ignored press doesn't start the wait
  // anew.
  const titles = [1000, 450, 450, 300].map(titleAfter);
  expect(titles).toEqual(['Accepted already', 'Cancel the order?', 'Cancel the order?', 'No paper']);
  clock.mockRestore();
});

it('a failure in a button’s handler is shown once, and not at all if the handler has shown it', async () => {
  const shownFailures: object[] = [];
  registerErrorPopup(failure => shownFailures.push(failure));
  // A frozen error can't be given a mark, so remembering that it was shown must work without
  // writing to it.
  const [unshown, shown] = [Object.freeze(new Error('No')), markFailureHandled(new Error('Told in own words'))];
  for (const failure of [unshown, shown, unshown]) {
    raise('Leave?', '', [{text: 'Leave', onPress: () => Promise.reject(failure)}]);
    act(() => jest.advanceTimersByTime(1000));
    await act(async () => fireEvent.press(screen.getByTestId('customAlert_primary')));
  }
  expect(shownFailures).toEqual([unshown]);
});

it('the back key closes only alerts with canGoBack', () => {
  // `onRequestClose` is what React Native calls on Android's back key.
  const goBack = () => act(() => screen.UNSAFE_getByType(Modal).props.onRequestClose());
  raise('Stays');
  goBack();
  expect(screen.getByText('Stays')).toBeTruthy();
  act(() => {
    store.dispatch(actionsAlert.setCustomAlert('Goes', '', undefined, {canGoBack: true}));
  });
  goBack();
  expect(screen.queryByText('Goes')).toBeNull();
});

const show = (...args: Parameters<typeof actionsToast.show>) => act(() => store.dispatch(actionsToast.show(...args)));
const wait = (milliseconds: number) => act(() => jest.advanceTimersByTime(milliseconds));

it('each toast stays for its own timeout', () => {
  show('Saved');
  wait(3900);
  // "Saved" has 100 ms of its 4000 left. If its timer outlived it, "Sent" would go after those 100
  // ms.
  show('Sent');
  wait(3900);
  expect(screen.getByText('Sent')).toBeTruthy();
  // The next toast comes while "Sent" is fading.
  wait(300);
  // "Sent" timed out 200 ms ago. The end of its fading must not take the new toast along.
  show('Copied', undefined, undefined, undefined, 10_000);
  wait(9900);
  expect(screen.getByText('Copied')).toBeTruthy();
  wait(700);
  expect(screen.queryByText('Copied')).toBeNull();
});

it('showing the same text again doesn’t prolong a toast, unless the toast is already fading', () => {
  show('Saved');
  wait(3000);
  show('Saved');
  wait(1200);
  // The second call changed nothing, so the toast began to fade at 4000 ms, and this call at 4200
  // starts a full new timeout. Had the second call prolonged the toast to 7000, it would be gone
  // at the check at 8100.
  show('Saved');
  wait(3900);
  expect(screen.getByText('Saved')).toBeTruthy();
  wait(700);
  expect(screen.queryByText('Saved')).toBeNull();
});

it('pressing a toast closes it, but not the toast that its action shows', () => {
  show('Changed', undefined, 'View', () => store.dispatch(actionsToast.show('Opened')));
  fireEvent.press(screen.getByText('View'));
  expect(screen.getByText('Opened')).toBeTruthy();
});

it('a toast still takes presses just after it has faded, so that nothing below is pressed', () => {
  const view = jest.fn();
  show('Changed', undefined, 'View', view);
  // At 750 ms past its timeout, this toast with an action is still there to take the press,
  // whereas the plain toasts above are gone by 600 ms past theirs.
  wait(4750);
  fireEvent.press(screen.getByText('View'));
  expect(view).toHaveBeenCalledTimes(1);
  expect(screen.queryByText('View')).toBeNull();
});

const isCovered = () => screen.queryByTestId('spinnerOverlay') !== null;

it('the overlay covers the screens while any Spinner of the front screen is visible, even if the Spinner was mounted first', () => {
  // `Page` fills this in as it draws, so that the test can change the spinners from outside.
  // Leaving out the second value unmounts the second `Spinner`.
  let show: (spinners: [boolean, boolean?]) => void = () => {};
  function Page() {
    const [[first, second], setSpinners] = useState<[boolean, boolean?]>([true, false]);
    show = spinners => act(() => setSpinners(spinners));
    return (
      <>
        <Spinner visible={first} />
        {second !== undefined && <Spinner visible={second} />}
        <SpinnerOverlay />
      </>
    );
  }
  renderNavigation({page: Page, order: blank});
  // The second `Spinner` mounts later and is invisible, but must not end the cover that the first
  // one asks for.
  expect([isCovered(), pressBackKey()]).toEqual([true, true]);
  show([false, true]);
  expect(isCovered()).toBe(true);
  act(() => navigate('order'));
  expect([isCovered(), pressBackKey()]).toEqual([false, false]);
  act(() => goBack());
  expect(isCovered()).toBe(true);
  // The second `Spinner` unmounts while it is visible, and the cover must end with it.
  show([false]);
  expect([isCovered(), pressBackKey()]).toEqual([false, false]);
});

it('the overlay goes after 25 seconds, even without a response', () => {
  const Page = () => (
    <>
      <Spinner visible />
      <SpinnerOverlay />
    </>
  );
  renderNavigation({page: Page});
  wait(24_000);
  expect(pressBackKey()).toBe(true);
  wait(2000);
  expect(pressBackKey()).toBe(false);
});

it('AlertAPI shows one system alert at a time, and the next one after that has closed in any way', () => {
  // The list belongs to the imported module, so it is emptied in place.
  shownAlerts.length = 0;
  for (const title of ['First', 'Dropped']) AlertAPI.showAlert(title, '');
  // "First" closes by its button and "Second" by being dismissed; either must clear the way for
  // the next. "Dropped" came while "First" was open, and isn't shown later either.
  shownAlerts[0]?.buttons[0]?.onPress?.();
  AlertAPI.showAlert('Second', '');
  shownAlerts[1]?.onDismiss?.();
  AlertAPI.showAlert('Third', '');
  expect(shownAlerts.map(({title}) => title)).toEqual(['First', 'Second', 'Third']);
});
