/*
 * Tests the pages that change a shop's reward card, by running the real screens and the app's
 * store against a simulated backend. Each test starts from the same situation, opens a page with
 * `open`, types and presses as staff would, and then checks the card in the backend's world, which
 * shows what was really saved. Writing to that card directly plays the part of another device.
 * Faults and held responses in the backend create lost answers and overlapping work.
 */
import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';
import {store} from '@/app/store';
import {goBack, openRoute} from '@/base/navigate';
import {moveTo} from '@/device/appState/index.memory';
import {changeLanguage} from '@/i18n/i18n';
import type {Permission} from '@/store/permission';
import {namespacePermissionsApi} from '@/store/permissionNamespace';
import {eventRestaurant} from '@/store/state/restaurant';
import {backend, runBackend} from '@/testing/backend';
import {blank, openScreens, renderNavigation} from '@/testing/navigation';
import {startOverAt} from '@/testing/session';
import {settled, until} from '@/testing/waiting';
import {rewardCards} from '../../../../backend/world/rewardCards';
import RewardPoint from './screens/RewardPoint/RewardPoint';
import RewardSetting from './screens/RewardSetting/RewardSetting';
import WelcomeBonus from './screens/WelcomeBonus/WelcomeBonus';

const {dispatch, getState} = store;

runBackend();
beforeAll(() => changeLanguage('en'));
beforeEach(() => startOverAt(backend, {situation: 'reward-cards', email: 'owner@example.com'}));

const allPermissions: Permission[] = ['CRM_SETTING', 'CRM_ADJUST_POINT'];

/**
 * The permissions go into the query cache before anything is rendered, under the user and
 * namespace of the session, so that the pages find them at once. The route is opened on top of
 * `home`, which is why a page that closes leaves "main home".
 */
async function open(route: string, permissions = allPermissions) {
  const id = getState().restaurant.value?.namespace?.id ?? '';
  await dispatch(
    namespacePermissionsApi.util.upsertQueryData('getPermissionNamespace', {userId: 101, id}, permissions),
  );
  await renderNavigation({
    home: blank,
    rewardSetting: RewardSetting,
    rewardPoint: RewardPoint,
    welcomeBonus: WelcomeBonus,
  });
  await act(async () => openRoute(route));
  await act(() => settled(backend, 20));
}

async function press(testID: string) {
  fireEvent.press(await screen.findByTestId(testID));
  // Buttons ignore a second press that follows too soon.
  await act(() => settled(backend, 60));
}
/**
 * Replaces the whole text of the field, as one change. The form may still refuse it, and then
 * keeps the text before.
 */
const type = (text: string) => fireEvent.changeText(screen.getByTestId('rewardCard_amount'), text);
/**
 * Calls the button's handler from the store. If there is no such button, nothing happens, and the
 * next expectation has to notice it.
 */
const pressAlertButton = (index: number) => act(async () => getState().customAlert.buttons?.[index]?.onPress?.());
/**
 * A function, so that each check reads the card as it is at that moment.
 */
const card = () => rewardCards(backend.world).get(1001);

it('saving one amount leaves the other settings of the card unchanged', async () => {
  await open('rewardSetting');
  await press('rewardSetting_earnRate');
  // The field takes 1.5, but saving refuses it with an alert. The form stays open, so the same
  // field can then be corrected to 100.
  type('1.5');
  await press('rewardCard_save');
  expect(getState().customAlert.title).toBe('Warning');
  type('100');
  await press('rewardCard_save');
  await waitFor(() => expect(openScreens()).toBe('main home rewardSetting'));
  expect(screen.getByText('100 Baht = 1 Point')).toBeTruthy();
  // The bonus of 5 and the cover are the values from the start. They would be lost if the save
  // sent a card with only the new amount.
  expect(card()).toMatchObject({bahtToPointRatio: 100, welcomeBonus: 5, cover: {id: 'card-cover'}});
});

it('the settings show changes from other devices when staff come back to the app', async () => {
  await open('rewardSetting');
  // Changes the backend's card without telling the app. If the card were missing, the change would
  // go to a throwaway object, and the expectation below would fail.
  Object.assign(card() ?? {}, {bahtToPointRatio: 30});
  act(() => moveTo('background'));
  act(() => moveTo('active'));
  expect(await screen.findByText('30 Baht = 1 Point')).toBeTruthy();
});

it('saving an amount keeps a change that another device has made to another term', async () => {
  await open('rewardPoint');
  Object.assign(card() ?? {}, {welcomeBonus: 8});
  type('40');
  await press('rewardCard_save');
  expect(card()).toMatchObject({bahtToPointRatio: 40, welcomeBonus: 8, cover: {id: 'card-cover'}});
});

it('if another device has changed the same amount, an alert says so, and a second press saves', async () => {
  await open('rewardPoint');
  Object.assign(card() ?? {}, {bahtToPointRatio: 30});
  type('40');
  await press('rewardCard_save');
  // The form was opened with 25, the server now has 30, and the user typed 40. The first press
  // must therefore leave the 30 alone.
  expect([getState().customAlert.title, card()?.bahtToPointRatio]).toEqual(['Somebody else has changed this, too', 30]);
  await press('rewardCard_save');
  expect(card()?.bahtToPointRatio).toBe(40);
  expect(openScreens()).toBe('main home');
});

it('an amount whose response got lost stays saved when the other amount is changed', async () => {
  await open('rewardPoint');
  type('40');
  // The backend carries out the change but its responses never arrive, so the card below has 40
  // although the app got no confirmation.
  backend.fail({operation: 'crmSettingUpdate', lose: true, times: 2});
  // Only the first request succeeds, with which the save reads the card.
  backend.fail({operation: 'getCRMSetting', delay: 1});
  const endFault = backend.fail({operation: 'getCRMSetting', status: 500, times: 100});
  await press('rewardCard_save');
  expect(card()?.bahtToPointRatio).toBe(40);
  // From here the card can be read again, which the page for the bonus needs.
  endFault();
  await act(async () => openRoute('welcomeBonus'));
  type('8');
  await press('rewardCard_save');
  // The app may still hold the card with its old rate. Saving the bonus must not send that rate
  // back over the 40.
  expect(card()).toMatchObject({bahtToPointRatio: 40, welcomeBonus: 8});
});

/**
 * Runs `meanwhile` in the middle of an upload: after the photo's request has reached the backend,
 * and before its response. Without the wait for the request, the change could come before the
 * upload had begun.
 */
async function uploadCover(meanwhile: () => unknown) {
  const respond = backend.hold({path: 'photos'});
  fireEvent.press(screen.getByTestId('rewardCard_cover'));
  await until(() => backend.requests.some(({path}) => path === 'photos'));
  await act(async () => void (await meanwhile()));
  respond();
  await act(() => settled(backend, 20));
}

it('a new cover keeps changes that were made during its upload', async () => {
  await open('rewardSetting');
  await uploadCover(() => Object.assign(card() ?? {}, {bahtToPointRatio: 40, welcomeBonus: 8}));
  expect(card()).toMatchObject({bahtToPointRatio: 40, welcomeBonus: 8});
  expect(card()?.cover?.id).not.toBe('card-cover');
});

it('saving an amount keeps a cover whose upload ended while the form was open', async () => {
  await open('rewardSetting');
  // The form opens while the upload is pending, so the setting that it remembers still has the old
  // cover.
  await uploadCover(() => openRoute('rewardPoint'));
  type('40');
  await press('rewardCard_save');
  expect(card()).toMatchObject({bahtToPointRatio: 40, welcomeBonus: 5});
  expect(card()?.cover?.id).not.toBe('card-cover');
});

it('a cover is not saved if staff have opened another shop during its upload', async () => {
  await open('rewardSetting');
  const shop = getState().restaurant.value;
  // Only the id changes, which is enough to make it another shop. The upload then ends for a shop
  // that is no longer managed.
  await uploadCover(() => shop && dispatch(eventRestaurant.setRestaurant({...shop, id: 7})));
  expect(card()).toMatchObject({bahtToPointRatio: 25, cover: {id: 'card-cover'}});
});

// `readBonus` compares two readings of the text: "2.5" gives 2 and 2.5, "1e5" gives 1 and 100000,
// and an empty text gives NaN, so all three are refused.
it.each([
  ['rewardPoint', '05', 'error'],
  ['rewardPoint', '', 'Warning'],
  ['welcomeBonus', '2.5', 'Warning'],
  ['welcomeBonus', '', 'Warning'],
  ['welcomeBonus', '1e5', 'Warning'],
])('%s, opened by a link, refuses "%s"', async (route, text, title) => {
  await open(route);
  // If the field ignored the second text, the 7 would stay in it and be saved, and the
  // expectations below would fail.
  type('7');
  type(text);
  await press('rewardCard_save');
  expect(getState().customAlert.title).toBe(title);
  expect(card()).toMatchObject({bahtToPointRatio: 25, welcomeBonus: 5});
  // The typed text isn't saved, so going back must not close the form without a question.
  await act(async () => goBack());
  expect(openScreens()).toBe(`main home ${route}`);
});

it('the bonus field refuses numbers that are too large for the server', async () => {
  await open('welcomeBonus');
  // Seven digits are the most that the field takes. The eleven digits after them are ignored, so
  // the first number is the one that is saved.
  type('9999999');
  type('99999999999');
  await press('rewardCard_save');
  await waitFor(() => expect(card()?.welcomeBonus).toBe(9_999_999));
});

it('the form for an amount closes if the shop has no card', async () => {
  // The card must be gone before the page opens, since a page that already has its card stays
  // open.
  rewardCards(backend.world).clear();
  await open('welcomeBonus');
  await waitFor(() => expect(openScreens()).toBe('main home'));
});

it('the card can be switched off, after a confirmation, and on again', async () => {
  await open('rewardSetting');
  await press('rewardSetting_disable');
  // The second button of the alert confirms. Until then the card is still on.
  await pressAlertButton(1);
  await waitFor(() => expect(openScreens()).toBe('main home'));
  expect(card()?.crmFeatured).toBe(false);
  await act(async () => openRoute('rewardSetting'));
  await press('rewardCard_enable');
  expect(card()?.crmFeatured).toBe(true);
  expect(await screen.findByTestId('rewardSetting_earnRate')).toBeTruthy();
});

it('staff without permission cannot change the card', async () => {
  // `CRM_CRM` isn't the permission for settings. The button for the cover is hidden, whereas the
  // other two stay and explain themselves with an alert.
  await open('rewardSetting', ['CRM_CRM']);
  expect(screen.queryByTestId('rewardCard_cover')).toBeNull();
  await press('rewardSetting_earnRate');
  expect(getState().customAlert.title).toBe('Permission denied');
  await press('rewardSetting_disable');
  expect(getState().customAlert.title).toBe('Unable to disable reward card');
  expect(openScreens()).toBe('main home rewardSetting');
});
