/*
 * Runs the conveniences form against a test backend and the real store, from the press of a field
 * to the request that is sent. The tests change the backend's shop, load it into the store, and
 * then render the form. They check which fields a save sends, what a failure shows, when closing
 * the form asks first, and when the cutlery switch appears.
 */
import {act, fireEvent, screen} from '@testing-library/react-native';
import {store} from '@/app/store';
import {goBack, navigate} from '@/base/navigate';
import {i18n} from '@/i18n/i18n';
import {actionsChain} from '@/store/operations/chain';
import {backend, runBackend} from '@/testing/backend';
import {blank, openScreens, renderNavigation} from '@/testing/navigation';
import {startOverAt} from '@/testing/session';
import {settled} from '@/testing/waiting';

import EditConvenienceRestaurant from './EditConvenienceRestaurant';

const {dispatch, getState} = store;

runBackend();
// The tests look for English texts, such as "11 - 40 seats" and "Unsaved changes".
beforeAll(() => void (i18n.locale = 'en'));

/**
 * Returns the backend's own record, not a copy, so that tests can change what the next load
 * returns.
 */
const shop = () => {
  const [business] = backend.world.businesses;
  if (!business) throw new Error('The backend has no shop');
  return business;
};
const settle = () => act(() => settled(backend, 50));
/**
 * Presses the first element if several have the ID. Without a match the query throws, which fails
 * the test.
 */
const press = async (testID: string) => {
  fireEvent.press(screen.getAllByTestId(testID)[0] ?? screen.getByTestId(testID));
  await settle();
};
/**
 * Brings the backend's shop into the store. Changes to `shop()` have no effect on the screen
 * before this.
 */
const reload = async () => {
  await act(() => dispatch(actionsChain.getBusinessById(shop().id)));
  await settle();
};
/**
 * Clears these answers so that a test only starts with the values it passes itself. `information`
 * is assigned after them and wins.
 */
const unknown = {creditCardAccepted: null, goodForGroups: null, goodForKids: null, bookable: null, musicVenues: null};

/**
 * The order matters: the shop gets its values after the restart and before the reload, so the
 * store has them when the form first renders. The blank screen below the form gives it somewhere
 * to go back to.
 */
async function open(information: object) {
  await startOverAt(backend);
  Object.assign(shop().businessInformation, unknown, information);
  await reload();
  renderNavigation({myRestaurant: blank, editconvenience: EditConvenienceRestaurant});
  await act(async () => navigate('editconvenience'));
  await settle();
}

// The presses turn the alcohols from WINE into WINE and BEER, then BEER, then BEER and WINE. The
// last order is the expected one, since a newly ticked kind goes to the end. The reload before the
// save must not reset any of this.
it("only sends fields with a value, and keeps the user's changes when the shop reloads", async () => {
  await open({wifi: null, numberOfSeats: 'SMALL', parking: 'VALET', servedAlcohols: ['WINE'], petFriendly: true});
  expect(screen.getByText('11 - 40 seats')).toBeTruthy();
  await press('convenience_group_no');
  await press('convenience_BEER');
  await press('convenience_WINE');
  await press('convenience_WINE');
  // A new order reloads the shop.
  await reload();
  await press('convenience_save');

  // Takes the newest update, in case the backend has recorded earlier ones.
  const sent = backend.requests.findLast(({operation}) => operation === 'restaurantInformationUpdate');
  const body = sent?.body as {variables: {in: {restaurantInformation: object}}} | undefined;
  const restaurantInformation = body?.variables.in.restaurantInformation ?? {};
  expect(restaurantInformation).toMatchObject({
    id: shop().id,
    numberOfSeats: 'SMALL',
    parking: 'VALET',
    goodForGroups: false,
    petFriendly: true,
    servedAlcohols: ['BEER', 'WINE'],
  });
  // Both were null and weren't touched, so the request must leave them out instead of sending
  // null.
  expect(Object.keys(restaurantInformation)).not.toContain('wifi');
  expect(Object.keys(restaurantInformation)).not.toContain('goodForKids');
  // The form stays open behind the success message until the user presses its button.
  await act(async () => getState().customAlert.buttons?.[0]?.onPress?.());
  expect(openScreens()).toBe('main myRestaurant');
});

it('shows a failure, and asks before the form closes with a changed value', async () => {
  await open({wifi: null});
  await press('convenience_wifi');
  // The number is the position in `WIFI_LIST`, counted from 0, so 1 is FREE_WIFI.
  await press('dropdown_1');
  expect(screen.getByText('Free WiFi')).toBeTruthy();
  backend.fail({operation: 'restaurantInformationUpdate', message: '500 Busy'});
  await press('convenience_save');
  expect(getState().errorPopup).toMatchObject({apiError: {messageError: '500 Busy'}});
  // The failed save must leave the edit in place: going back still asks, and the form stays open.
  await act(async () => goBack());
  expect(getState().customAlert.title).toBe('Unsaved changes');
  expect(openScreens()).toBe('main myRestaurant editconvenience');
});

it('asks before the form closes with a changed value, but not if the old value is restored', async () => {
  await open({petFriendly: false});
  await press('convenience_pet_yes');
  await act(async () => goBack());
  expect(openScreens()).toBe('main myRestaurant editconvenience');
  // The answer is false again, as in the stored shop, so the form no longer counts as changed.
  await press('convenience_pet_no');
  await act(async () => goBack());
  expect(openScreens()).toBe('main myRestaurant');
});

// Each row has the shop's `condiment` setting and the expected number of switches. Null shows the
// switch, but false hides it: a setting that is off still means that the separate page exists.
it.each([
  [null, 1],
  [false, 0],
])('has the cutlery switch only if the shop has no separate page for it: %s', async (condiment, count) => {
  await startOverAt(backend);
  Object.assign(shop().businessSetting, {condiment});
  await reload();
  renderNavigation({editconvenience: EditConvenienceRestaurant});
  expect(screen.queryAllByTestId('convenience_eco')).toHaveLength(count);
});
