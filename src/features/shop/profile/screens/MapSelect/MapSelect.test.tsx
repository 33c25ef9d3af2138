/*
 * Tests the map screen with a test backend for the place search and in-memory versions of the
 * device's position and permissions. Each test opens the screen over a blank home screen, moves
 * the pin by search or by the location button, and reads its place from the map's props. Saving
 * must return to the home screen, with or without a usable callback.
 */
import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';

import {store} from '@/app/store';
import {navigate} from '@/base/navigate';
import {settings} from '@/base/settings';
import {answers} from '@/device/permissions/index.memory';
import {device} from '@/device/position/index.memory';
import {t} from '@/i18n/i18n';
import {backend, runBackend} from '@/testing/backend';
import {blank, openScreens, renderNavigation} from '@/testing/navigation';
import {startOverAt} from '@/testing/session';
import {settled} from '@/testing/waiting';
import {AppPermission, permissionMessage} from '@/ui/appPermission';
import MapSelect from './MapSelect';

runBackend();
beforeEach(async () => {
  await startOverAt(backend);
  // Sends place searches to the test backend, where they are recorded with a path that starts with
  // "maps/".
  settings.mapsService = `${backend.url}maps/`;
});

/**
 * The params that `navigate` accepts for this screen, so the tests follow its types.
 */
type Params = Parameters<typeof navigate<'mapSelect'>>[1];

async function open(params: Params) {
  renderNavigation({home: blank, mapSelect: MapSelect});
  await act(async () => navigate('mapSelect', params));
  await act(() => settled(backend, 10));
}
/**
 * Reads the map anew with each call, since the props change when the pin moves.
 */
const pin = () => screen.getByTestId('mapSelect_map').props.pin;
const press = async (testID: string) => {
  fireEvent.press(screen.getByTestId(testID));
  // Buttons ignore a second press that comes too soon.
  await act(() => settled(backend, 60));
};

test('finds a place by its name with a single search session, and passes it to the callback', async () => {
  const callback = jest.fn();
  await open({marker: {latitude: 0, longitude: 0}, callback});
  // Zeros are valid numbers, so the pin stays there and doesn't fall back to Bangkok.
  expect(pin()).toEqual({latitude: 0, longitude: 0});

  fireEvent.changeText(screen.getByTestId('placeSearch'), 'l');
  fireEvent.changeText(screen.getByTestId('placeSearch'), 'lumph');
  fireEvent.press(await screen.findByText(/Lumphini Park/));
  await waitFor(() => expect(pin()).toEqual({latitude: 13.7314, longitude: 100.5414}));
  const searches = backend.requests.filter(({path}) => path.startsWith('maps/'));
  const tokens = searches.map(({query}) => new URLSearchParams(query).get('sessiontoken'));
  // Two requests in all, although the text changes twice and a result is opened, and one distinct
  // token between them.
  expect([tokens.length, new Set(tokens).size]).toEqual([2, 1]);

  await press('mapSelect_save');
  expect(callback).toHaveBeenCalledWith({latitude: 13.7314, longitude: 100.5414});
  expect(openScreens()).toBe('main home');
});

test('shows different texts for an unknown place and for a failed search', async () => {
  await open({marker: {latitude: 0, longitude: 0}});
  const search = (text: string) => fireEvent.changeText(screen.getByTestId('placeSearch'), text);
  search('12 Soi Nowhere');
  await screen.findByText(t('onboarding.location.notFound'));
  // Covers up to nine requests, so that a repeated attempt fails too. `endFailures` stops this
  // early.
  const endFailures = backend.fail({path: 'maps/place/autocomplete/json', status: 500, times: 9});
  search('lumph');
  // Checked without waiting: the old message must go as soon as the text changes, before the new
  // search has ended.
  expect(screen.queryByText(t('onboarding.location.notFound'))).toBeNull();
  await screen.findByText(t('common.errorPopup.title'));
  endFailures();
  search('lumphi');
  await screen.findByText(/Lumphini Park/);
  expect(screen.queryByText(t('common.errorPopup.title'))).toBeNull();
});

// The latitude is a string and the longitude is missing, so both come from the default place. The
// callback isn't a function, so saving must skip it and still close the screen.
test('a deep link starts in Bangkok, and the location button moves the pin or says why not', async () => {
  // The device has no position at first, which leads to the general error.
  device.position = undefined;
  await open({marker: {latitude: '7' as never}, callback: 'no function' as never});
  expect(pin()).toEqual({latitude: 13.722916, longitude: 100.580561});
  const shownAlert = () => store.getState().customAlert;
  await press('mapSelect_device');
  expect(shownAlert().title).toBe(t('error.error'));
  device.position = {latitude: 13.7, longitude: 100.5};
  // Now there is a position but no permission: the message names the permission, and the pin must
  // not move.
  answers.location = 'blocked';
  await press('mapSelect_device');
  expect(shownAlert().message).toBe(permissionMessage([AppPermission.Location]));
  expect(pin()).toEqual({latitude: 13.722916, longitude: 100.580561});
  answers.location = 'granted';
  await press('mapSelect_device');
  expect(pin()).toEqual({latitude: 13.7, longitude: 100.5});
  await press('mapSelect_save');
  expect(openScreens()).toBe('main home');
});
