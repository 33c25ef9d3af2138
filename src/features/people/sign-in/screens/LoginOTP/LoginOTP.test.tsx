/*
 * Opens the code screen on top of a blank login screen and checks when codes are sent and what
 * happens after a wrong and a right one.
 */
import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';
import {store} from '@/app/store';
import {navigate} from '@/base/navigate';
import type {AnyScreen} from '@/base/screen';
import {api} from '@/services/api/client';
import {backend, runBackend} from '@/testing/backend';
import {blank, openScreens, renderNavigation} from '@/testing/navigation';

import OTP from './LoginOTP';

const loginOTP: AnyScreen = OTP;
const phoneNumber = '081 111-1101';

runBackend();
beforeAll(() => void (api.endpoint = backend.url));

const sent = () => backend.requests.filter(({path}) => path === 'auth/login-by-phone').length;
const type = (code: string) => fireEvent.changeText(screen.getByTestId('OTP_field'), code);

beforeEach(async () => {
  store.dispatch({type: 'RESET'});
  // Makes the backend issue a code first, which the test later reads from backend.codes.
  await api.loginWithPhone(phoneNumber);
  renderNavigation({login: blank, loginOTP});
  act(() => navigate('loginOTP', {phoneNumber}));
});

it('sends each code as soon as it has six digits, and closes after the right one', async () => {
  const before = sent();
  type('00000');
  type('000000');
  await waitFor(() => expect(screen.getByTestId('otp_error')).toBeTruthy());
  // One request for two changes: five digits send nothing, the sixth does.
  expect(sent()).toBe(before + 1);

  fireEvent.press(screen.getByTestId('otp_clear'));
  expect(screen.getByTestId('OTP_field').props.value).toBe('');
  // Clearing the field keeps the error on screen.
  expect(screen.getByTestId('otp_error')).toBeTruthy();

  // The right code closes the screen, which leaves the login screen on top.
  type([...backend.codes.values()][0] ?? '');
  await waitFor(() => expect(openScreens()).toBe('main login'));
  expect(store.getState().apiToken.userId).toBe(backend.world.users[0]?.id);
});
