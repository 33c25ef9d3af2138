import {act, fireEvent, screen} from '@testing-library/react-native';

import {navigate} from '@/base/navigate';
import type {AnyScreen} from '@/base/screen';
import {backend, runBackend} from '@/testing/backend';
import {blank, renderNavigation} from '@/testing/navigation';
import {signInAt} from '@/testing/session';

import QXRLogin from './QXRLogin';

const qxrLogin: AnyScreen = QXRLogin;

runBackend();
beforeAll(() => signInAt(backend));

it('asks again for each code that a link brings, also over the outcome of the last one', async () => {
  renderNavigation({home: blank, qxrLogin});
  act(() => navigate('qxrLogin', {code: 'expired'}));
  fireEvent.press(screen.getByTestId('qxrLogin_login'));
  await screen.findByTestId('qxrLogin_scan');

  act(() => navigate('qxrLogin', {code: 42}));
  fireEvent.press(screen.getByTestId('qxrLogin_login'));
  await screen.findByTestId('qxrLogin_done');
  expect(backend.requests.at(-1)?.body).toMatchObject({variables: {code: '42'}});
});
