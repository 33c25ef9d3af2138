/*
 * Tests the page for adding to the menu, once for a restaurant and once for a pharmacy. The first
 * test follows a press to the item editor; the second follows it to a popup and from there to a
 * web form.
 */
import {fireEvent, screen} from '@testing-library/react-native';
import {store} from '@/app/store';
import {eventConfig} from '@/config/state/config';
import {opened} from '@/device/links/index.memory';
import {i18n} from '@/i18n/i18n';
import {eventRestaurant} from '@/store/state/restaurant';
import {backend, runBackend} from '@/testing/backend';
import {blank, openScreens, renderNavigation} from '@/testing/navigation';
import {flagsOn, startOverAt} from '@/testing/session';
import ManageMenuSelection from './ManageMenuSelection';

const {dispatch, getState} = store;

runBackend();
beforeAll(() => void (i18n.locale = 'en'));
beforeEach(() => startOverAt(backend, {email: 'owner@example.com'}));

const open = () => renderNavigation({manageMenuSelection: ManageMenuSelection, editMenu: blank});

it('lists what a restaurant can add, and opens the item editor', async () => {
  await open();
  await screen.findByTestId('manageMenuSelection_quickMenu');
  screen.getByTestId('manageMenuSelection_option');
  screen.getByTestId('manageMenuSelection_groups');
  fireEvent.press(screen.getByTestId('manageMenuSelection_item'));
  expect(openScreens()).toMatch(/editMenu$/);
});

it('opens the form for medicines if the shop is a pharmacy', async () => {
  flagsOn.add('validate-mart-pharmacy');
  // The address of the form comes from the configuration in the store. Without it, the button of
  // the popup opens nothing.
  dispatch(eventConfig.setConfig(backend.config));
  // The shop is changed in a copy, since state in the store must not be mutated.
  const shop = structuredClone(getState().restaurant.value);
  Object.assign(shop?.businessInformation ?? {}, {uiMode: 'MART', categories: {main: {id: 5022}}});
  dispatch(eventRestaurant.setRestaurant(shop));
  await open();
  fireEvent.press(await screen.findByTestId('manageMenuSelection_item'));
  expect(screen.queryByTestId('manageMenuSelection_option')).toBeNull();
  // Skips the first button, which only closes the popup, and takes the one that opens the form.
  const [, form] = getState().errorPopup.customError?.buttons ?? [];
  form?.onPress?.();
  expect(opened.at(-1)).toMatch(/pharmacy-menu$/);
});
