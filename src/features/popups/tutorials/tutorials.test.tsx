/*
 * Runs the tutorial screens against the real store and a test backend. The tests check which steps
 * a user gets, that a step is remembered as seen, and that a double tap counts as one tap. `open`
 * puts a tutorial above a blank home, and `doubleTap` moves a mocked clock on before it taps.
 */
import {act, fireEvent, screen} from '@testing-library/react-native';
import {Dimensions} from 'react-native';
import {store} from '@/app/store';
import {openRoute} from '@/base/navigate';
import {facts} from '@/device/facts';
import {i18n} from '@/i18n/i18n';
import {actionsStorage} from '@/store/operations/storage';
import type {StorageState} from '@/store/storageState';
import {backend, runBackend} from '@/testing/backend';
import {blank, openScreens, renderNavigation} from '@/testing/navigation';
import {loadShopsAt, signInAt} from '@/testing/session';

import TutorialCondiment from '../screens/TutorialCondiment/TutorialCondiment';
import TutorialManageBranch from '../screens/TutorialManageBranch/TutorialManageBranch';
import TutorialMenu from '../screens/TutorialMenu/TutorialMenu';
import {isBranchTutorialDue} from './branchTutorial';

const {dispatch, getState} = store;

runBackend();
beforeAll(() => void (i18n.locale = 'en'));

let elapsed = 0;
// Adding `elapsed` to the time lets a test get past the tap pause without waiting.
jest.spyOn(performance, 'now').mockImplementation(() => Date.now() + elapsed);

async function open(tutorial: string) {
  renderNavigation({
    homepage: blank,
    tutorialCondiment: TutorialCondiment,
    tutorialManageBranch: TutorialManageBranch,
    tutorialMenu: TutorialMenu,
  });
  await act(async () => openRoute(tutorial));
}

/** The second tap comes at once. */
async function doubleTap() {
  // 600 ms is more than the overlay's pause of 500, so the first tap counts. The clock isn't moved
  // again before the second tap, which falls into the pause.
  elapsed += 600;
  const overlay = screen.getByTestId('tutorial');
  await act(async () => {
    fireEvent.press(overlay);
    fireEvent.press(overlay);
  });
}

const branchText = 'Manage branch here.';
const settingText = 'Edit, see reviews, and share restaurant here.';

// The columns are the case, the account, the storage keys already set, and the texts expected in
// order.
it.each<[string, string, (keyof StorageState)[], string[]]>([
  ['a user with several shops', 'chain@example.com', [], [branchText, settingText]],
  ['a user with one shop', 'owner@example.com', [], [settingText]],
  ['a device that has shown only the first step', 'chain@example.com', ['visibleTutorialChangeBranch'], [settingText]],
  ['a user who got more shops later', 'chain@example.com', ['visibleTutorialSetting'], [branchText]],
])('explains the home once to %s', async (_, email, seen, steps) => {
  await loadShopsAt(backend, email);
  for (const key of seen) await dispatch(actionsStorage.set(key, true));
  expect(isBranchTutorialDue(getState())).toBe(true);

  await open('tutorialManageBranch');
  for (const text of steps) {
    // Keeps the texts that are on the screen now, so this also fails if both steps show at once.
    expect([branchText, settingText].filter(each => screen.queryByText(each))).toEqual([text]);
    await doubleTap();
  }
  expect(openScreens()).not.toContain('tutorial');
  expect(isBranchTutorialDue(getState())).toBe(false);
});

it.each<[string, keyof StorageState, string]>([
  ['tutorialCondiment', 'visibleTutorialCondiment', 'New! Customers can say no to these'],
  ['tutorialMenu', 'visibleTutorialMenu', 'Manage menu, option, and group here.'],
])('%s counts as seen as soon as it shows, and a double tap closes nothing else', async (route, key, text) => {
  await signInAt(backend);
  await open(route);
  screen.getByText(text);
  expect(getState().storage[key]).toBe(true);
  await doubleTap();
  // Exactly one screen name may follow `homepage` at the end of the list.
  expect(openScreens()).toMatch(/homepage \w+$/);
});

it('a tutorial covers the whole window after a tablet is turned in a browser', async () => {
  // With this value, `useOverlaySize` takes the window's size and not the safe area's frame.
  facts.os = 'web';
  await signInAt(backend);
  await open('tutorialMenu');
  const turned = {width: 1024, height: 768, scale: 1, fontScale: 1};
  act(() => Dimensions.set({window: turned, screen: turned}));
  // The path begins with the outline of the screen. What follows describes the hole and isn't
  // checked here.
  expect(screen.getByTestId('tutorial_mask').props.d).toMatch(/^M0 0h1024v768/);
});
