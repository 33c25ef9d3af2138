/*
 * Makes single requests fail behind a screen or a link, and checks how staff get to know: by the
 * error popup, by a message about the field or by a line to retry. The helpers render the real
 * screen above a blank home, press a button and wait for the requests, and read the popup's state.
 * Each failure is set up before the step that should meet it.
 */
import {act, fireEvent, screen} from '@testing-library/react-native';
import {store} from '@/app/store';
import {openRoute} from '@/base/navigate';
import type {AnyScreen} from '@/base/screen';
import {settings} from '@/base/settings';
import {i18n} from '@/i18n/i18n';
import {eventErrorPopup, selectApiError} from '@/services/api/state/errorPopup';
import {actionsPromotion} from '@/shared/promotions/operations/promotion';
import {backend, runBackend} from '@/testing/backend';
import {blank, openScreens, renderNavigation} from '@/testing/navigation';
import {startOverAt} from '@/testing/session';
import {settled} from '@/testing/waiting';
import {openAtOnce} from './links/openPage';
import {screens} from './screens';

const {dispatch, getState} = store;

runBackend();
beforeEach(async () => {
  i18n.locale = 'en';
  await startOverAt(backend);
  // Sends the requests for maps to the test backend too, so that a test can make them fail by
  // their path, such as maps/place/details/json.
  settings.mapsService = `${backend.url}maps/`;
});

const isTold = () => selectApiError(getState()) !== undefined;
const settle = () => act(() => settled(backend, 60));
const press = async (testID: string) => {
  fireEvent.press(screen.getByTestId(testID));
  await settle();
};

async function open(name: keyof typeof screens, params?: object) {
  const {default: Screen} = await screens[name]();
  renderNavigation({home: blank, page: Screen as AnyScreen, orderDetail: blank, salesforceChat: blank});
  await act(async () => openRoute('page', params));
  await settle();
}

it('if the bills of a closing shop do not load, an error shows, but not over an order that staff have opened', async () => {
  await open('CloseStore', {branch: {id: 1001}});
  fireEvent.press(screen.getByTestId('closeStore_understood'));
  backend.fail({operation: 'getBusiness', status: 500});
  await press('closeStore_next');
  expect(isTold()).toBe(true);

  act(() => void dispatch(eventErrorPopup.resetApiError()));
  // A promise runs its function at once, so fail already holds resolve when it is called below.
  // The failure is held back until then, which leaves time to open the order first.
  let fail = () => {};
  const until = new Promise<void>(resolve => (fail = resolve));
  backend.fail({operation: 'getBusiness', status: 500, until});
  fireEvent.press(screen.getByTestId('closeStore_next'));
  act(() => openRoute('orderDetail'));
  fail();
  await settle();
  expect([isTold(), openScreens()]).toEqual([false, 'main home page orderDetail']);
});

it('if the details of a place do not load, the search field is emptied, and the pin stays', async () => {
  await open('MapSelect', {marker: {latitude: 1, longitude: 2}});
  const field = screen.getByTestId('placeSearch');
  fireEvent.changeText(field, 'lumph');
  const place = await screen.findByText(/Lumphini Park/);
  backend.fail({path: 'maps/place/details/json', status: 500});
  fireEvent.press(place);
  await settle();
  expect([isTold(), field.props.value]).toEqual([true, '']);
  expect(screen.getByTestId('mapSelect_map').props.pin).toEqual({latitude: 1, longitude: 2});
});

it("another user's phone number is marked as in use, and a network failure shows an error", async () => {
  await open('SelfChangeMobilePhone');
  // Skips the first user with a phone number and takes the number of the second.
  const [, colleague] = backend.world.users.filter(({phoneNumber}) => phoneNumber);
  fireEvent.changeText(screen.getByTestId('editPhone_phone'), colleague?.phoneNumber ?? '');
  await press('editPhone_save');
  screen.getByText('This phone number is already in use');
  expect(isTold()).toBe(false);
  // The same number is sent again, but now the connection drops, so this time the popup has to
  // appear.
  backend.fail({operation: 'userSettingPhoneNumberUpdate', drop: true});
  await press('editPhone_save');
  expect(isTold()).toBe(true);
});

it('if the options of a delivery promotion do not load, staff can retry', async () => {
  // Starts over a second time, as this test needs other data than beforeEach sets up. The
  // promotion is loaded before the failure is set, since the screen gets it as a param.
  await startOverAt(backend, {situation: 'many-promotions'});
  await dispatch(actionsPromotion.getRoamlyPromotion());
  const promotionDetail = getState().promotion.roamlyPromotions.items.find(({title}) => title === 'ชุดครอบครัว');
  backend.fail({operation: 'getRoamlyPromotionOptions', status: 500});
  await open('RoamlyPromotionDetail', {promotionDetail});
  expect([isTold(), screen.queryByTestId('QXPromotion_editOption')]).toEqual([false, null]);
  await press('tryAgainLine');
  screen.getByTestId('QXPromotion_editOption');
});

it('if the server does not respond about the marketplace, its link shows an error', async () => {
  backend.fail({operation: 'shouldShowMarketplace', status: 500});
  await openAtOnce({name: 'marketplace', params: {}, isFromApp: false, needsShop: true});
  expect(isTold()).toBe(true);
});
