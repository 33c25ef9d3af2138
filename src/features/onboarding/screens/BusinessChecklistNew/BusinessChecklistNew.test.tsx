/*
 * Renders the checklist page in a navigator whose other pages are blank, with the test backend and
 * the app's store behind it. Each test begins with `open`, which resets the session to a named
 * situation, renders the page and waits for its loads. The tests then look at the screen, the open
 * routes, the store and the recorded events.
 */
import {act, fireEvent, screen} from '@testing-library/react-native';
import {store} from '@/app/store';
import {openRoute} from '@/base/navigate';
import {addTrackingSink} from '@/base/tracking';
import {storage} from '@/device/storage';
import {i18n} from '@/i18n/i18n';
import {eventRestaurant} from '@/store/state/restaurant';
import {backend, runBackend} from '@/testing/backend';
import {blank, openScreens, renderNavigation} from '@/testing/navigation';
import {startOverAt} from '@/testing/session';
import {settled} from '@/testing/waiting';

import BusinessChecklistNew from './BusinessChecklistNew';

const {dispatch, getState} = store;
/**
 * The sink below adds each event as its category and value, such as 'actionCheckList 2'. It holds
 * on to this one array, so the array has to be emptied between tests, not replaced.
 */
const events: string[] = [];
addTrackingSink({customTrackEvent: ({ec, ev}) => events.push(`${ec} ${ev}`)});

runBackend();
beforeAll(() => void (i18n.locale = 'en'));

const settle = () => act(() => settled(backend, 50));
/**
 * The digit in the pattern leaves out the button 'onboarding_checklist_startMission', which has
 * the same prefix.
 */
const rows = () => screen.getAllByTestId(/^onboarding_checklist_\d/);

async function open(situation: string, params?: object) {
  await startOverAt(backend, {situation});
  // Emptied after the reset and before rendering, so only events from the page under test are
  // left.
  events.length = 0;
  const screens = {homepage: blank, businessChecklistNew: BusinessChecklistNew};
  renderNavigation({...screens, myRestaurant: blank, restaurantPhoto: blank, growthMission: blank});
  await act(async () => openRoute('businessChecklistNew', params));
  await settle();
}

test('open tasks stand first, and a press opens the page for the task', async () => {
  await open('new-shop');
  expect(rows()[0]).toHaveTextContent('Menu items (2/5)');
  expect(rows()[2]).toHaveTextContent('Store information');
  expect(screen.queryByTestId('onboarding_checklist_startMission')).toBeNull();
  // The first impression is sent before the checklist has arrived, so it counts 0. The second
  // follows when it is loaded, with two tasks done.
  expect(events).toEqual(['actionCheckList 0', 'actionCheckList 2']);

  fireEvent.press(screen.getByText(/Store information/));
  expect(openScreens()).toContain('myRestaurant');
  expect(events.at(-1)).toBe('actionChecklistBasicInfoButton 2');
});

test("a shop with the platform's point-of-sale product gets a popup about the app that has its menu", async () => {
  await open('new-shop');
  const shop = getState().restaurant.value;
  if (!shop) throw new Error('No shop');
  act(() => void dispatch(eventRestaurant.setRestaurant({...shop, mxEnabled: true})));
  fireEvent.press(screen.getByText(/Menu photos/));
  // The popup comes instead of a page, so the checklist is still the last route.
  expect(getState().popup.popupFromAction).toBe('manageMenuOnPosManagerModal');
  expect(openScreens()).toMatch(/businessChecklistNew$/);
});

test("the congratulations show once for each shop, even if the device can't save that", async () => {
  await open('quiet-morning');
  // Only the next save fails. The popup closes all the same while the stored record stays empty,
  // so the closing is remembered by the page alone.
  const setItem = jest.spyOn(storage, 'setItem').mockRejectedValueOnce(new Error('Full'));
  const understood = 'success_new_popup_button';
  await act(async () => fireEvent.press(screen.getByTestId(understood)));
  expect([screen.queryByTestId(understood), getState().storage.onboardingChecklistBanner]).toEqual([null, {}]);
  setItem.mockRestore();

  // Opening the page afresh loses that memory, so the popup is back. This time the save works, and
  // `false` under the shop's ID means that it isn't due any more.
  act(() => openRoute('homepage'));
  await act(async () => openRoute('businessChecklistNew'));
  await settle();
  await act(async () => fireEvent.press(screen.getByTestId(understood)));
  expect(getState().storage.onboardingChecklistBanner).toEqual({1001: false});
});

test.each([
  ['new-shop', false],
  ['quiet-morning', true],
])('in the situation %s, the growth missions are unlocked: %s', async (situation, isOpen) => {
  await open(situation, {isWhitelist: true});
  // With `isWhitelist` there are no congratulations, even for the shop that has finished its
  // tasks.
  expect(screen.queryByTestId('success_new_popup_title')).toBeNull();
  fireEvent.press(screen.getByTestId('onboarding_checklist_startMission'));
  expect(openScreens().endsWith('growthMission')).toBe(isOpen);
});
