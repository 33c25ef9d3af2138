/*
 * Runs the sign-in on another device against the fake server, which refuses the code "expired".
 * Both tests start with that failure and then bring in a second code, once through a link and once
 * through the scanner, to check that the user has to confirm again.
 */
import {act, fireEvent, screen} from '@testing-library/react-native';

import {store} from '@/app/store';
import {navigate} from '@/base/navigate';
import type {AnyScreen} from '@/base/screen';
import {links} from '@/device/links';
import {selectApiError} from '@/services/api/state/errorPopup';
import ScanQRCode from '@/shared/scanner/ScanQRCode';
import {backend, runBackend} from '@/testing/backend';
import {blank, renderNavigation} from '@/testing/navigation';
import {signInAt} from '@/testing/session';

import QXRLogin from './QXRLogin';

/**
 * The wider type lets screens with different parameters go to `renderNavigation`.
 */
const qxrLogin: AnyScreen = QXRLogin;
const scanQRCode: AnyScreen = ScanQRCode;

runBackend();
beforeAll(() => signInAt(backend));

it('a link with a new code asks for a confirmation again, even while the result for the last code shows', async () => {
  renderNavigation({home: blank, qxrLogin});
  act(() => navigate('qxrLogin', {code: 'expired'}));
  fireEvent.press(screen.getByTestId('qxrLogin_login'));
  await screen.findByTestId('qxrLogin_scan');
  // The screen itself shows the failure.
  expect(selectApiError(store.getState())).toBeUndefined();

  // A number, as the link parser would return it. The request must carry it as the string "42".
  act(() => navigate('qxrLogin', {code: 42}));
  fireEvent.press(screen.getByTestId('qxrLogin_login'));
  await screen.findByTestId('qxrLogin_done');
  expect(backend.requests.at(-1)?.body).toMatchObject({variables: {code: '42'}});
});

it('a scanned link to the app works in browsers, too, where no app can open it', async () => {
  // Leaves `isAppLink` as the only check that can let the scanned link through.
  jest.spyOn(links, 'canOpen').mockResolvedValue(false);
  renderNavigation({home: blank, qxrLogin, scanQRCode});
  act(() => navigate('qxrLogin', {code: 'expired'}));
  fireEvent.press(screen.getByTestId('qxrLogin_login'));
  fireEvent.press(await screen.findByTestId('qxrLogin_scan'));
  // Stands in for the camera. The query of this link becomes the parameters of the login screen,
  // so the request at the end has the code "next".
  fireEvent(await screen.findByTestId('scanQRCode_camera'), 'read', 'dpq://qxrLogin?code=next');

  fireEvent.press(await screen.findByTestId('qxrLogin_login'));
  await screen.findByTestId('qxrLogin_done');
  expect(backend.requests.at(-1)?.body).toMatchObject({variables: {code: 'next'}});
});
