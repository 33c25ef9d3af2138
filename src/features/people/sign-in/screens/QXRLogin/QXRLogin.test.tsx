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

const qxrLogin: AnyScreen = QXRLogin;
const scanQRCode: AnyScreen = ScanQRCode;

runBackend();
beforeAll(() => signInAt(backend));

it('asks again for each code that a link brings, also over the outcome of the last one', async () => {
  renderNavigation({home: blank, qxrLogin});
  act(() => navigate('qxrLogin', {code: 'expired'}));
  fireEvent.press(screen.getByTestId('qxrLogin_login'));
  await screen.findByTestId('qxrLogin_scan');
  // The page says it.
  expect(selectApiError(store.getState())).toBeUndefined();

  act(() => navigate('qxrLogin', {code: 42}));
  fireEvent.press(screen.getByTestId('qxrLogin_login'));
  await screen.findByTestId('qxrLogin_done');
  expect(backend.requests.at(-1)?.body).toMatchObject({variables: {code: '42'}});
});

it('scans a code of ours also in a browser, which has no app for its link', async () => {
  jest.spyOn(links, 'canOpen').mockResolvedValue(false);
  renderNavigation({home: blank, qxrLogin, scanQRCode});
  act(() => navigate('qxrLogin', {code: 'expired'}));
  fireEvent.press(screen.getByTestId('qxrLogin_login'));
  fireEvent.press(await screen.findByTestId('qxrLogin_scan'));
  fireEvent(await screen.findByTestId('scanQRCode_camera'), 'read', 'dpq://qxrLogin?code=next');

  fireEvent.press(await screen.findByTestId('qxrLogin_login'));
  await screen.findByTestId('qxrLogin_done');
  expect(backend.requests.at(-1)?.body).toMatchObject({variables: {code: 'next'}});
});
