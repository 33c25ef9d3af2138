/*
 * Drives the login screen through its test IDs against a fake backend and checks what reaches the
 * store and the server. The cases cover refused input, the phone and password paths, a request
 * without a response, a failing captcha and the screen for a stored session. Store, backend and
 * feature flags are shared by all tests, so each test sets or clears what it depends on before it
 * renders.
 */
import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';
import {store} from '@/app/store';
import type {AnyScreen} from '@/base/screen';
import {eventConfig} from '@/config/state/config';
import {captchaService} from '@/device/captcha/index.memory';
import {t} from '@/i18n/i18n';
import {eventApiToken} from '@/services/api/state/apiToken';
import {backend, runBackend} from '@/testing/backend';
import {blank, renderNavigation} from '@/testing/navigation';
import {flagsOn, signInAt} from '@/testing/session';

import {settled} from '@/testing/waiting';

import Login from './Login';

const login: AnyScreen = Login;

runBackend();
beforeAll(() => signInAt(backend));

const submit = (identifier: string) => {
  fireEvent.changeText(screen.getByTestId('login_email'), identifier);
  fireEvent.press(screen.getByTestId('login_login'));
};
/**
 * Takes one snapshot of the three visible outcomes, so that a case also fails if a field or
 * message appears that shouldn't.
 */
const seen = () => ({
  password: screen.queryByTestId('login_password') !== null,
  message: screen.queryByTestId('login_email_errorMessage') !== null,
  alert: 'title' in store.getState().customAlert,
});

// The columns are the input, the flag and the outcome. "abc" shows the difference: without the
// flag it has no at sign, so no password field appears and an alert refuses it; with the flag it
// counts as a bad email address and gets the message below the field instead.
it.each([
  ['', false, {password: false, message: false, alert: true}],
  ['abc', false, {password: false, message: false, alert: true}],
  ['@abc', false, {password: false, message: false, alert: true}],
  ['a@b', false, {password: true, message: false, alert: true}],
  ['', true, {password: false, message: false, alert: true}],
  ['02', true, {password: false, message: false, alert: true}],
  ['abc', true, {password: true, message: true, alert: false}],
])('refuses "%s" before anything is sent (revised validation: %s)', async (identifier, isRevised, expected) => {
  flagsOn.clear();
  if (isRevised) flagsOn.add('revise-email-validation');
  store.dispatch({type: 'RESET'});
  // Empties the shared list in place, so that the last check sees the requests of this case only.
  backend.requests.length = 0;
  renderNavigation({login});
  submit(identifier);
  await waitFor(() => expect(seen()).toEqual(expected));
  expect(backend.requests.filter(({path}) => path.startsWith('auth/'))).toEqual([]);
});

it('sends a phone number as it was typed', async () => {
  flagsOn.clear();
  renderNavigation({login, loginOTP: blank});
  submit('(081) 111-1101');
  await waitFor(() => expect(backend.codes.size).toBe(1));
  expect(backend.requests.findLast(({path}) => path === 'auth/request-login-otp')?.body).toEqual({
    phoneNumber: '(081) 111-1101',
  });
});

it.each(['a@b.co', '0811111101'])('shows a timeout error if the login of %s gets no response', async identifier => {
  flagsOn.clear();
  renderNavigation({login, loginOTP: blank});
  backend.fail({path: 'auth/*', drop: true});
  submit(identifier);
  await waitFor(() => expect(store.getState().errorPopup.apiError?.explanation).toBe(t('error.timeout')));
  store.dispatch({type: 'RESET'});
});

it('says that the captcha can’t be reached, and tries again', async () => {
  flagsOn.clear();
  const config = {dpqConfig: {omxCaptchaEnabled: 'true'}, omxConfig: {}};
  store.dispatch(eventConfig.setConfig(config));
  captchaService.answer = new Error('Out of reach');
  renderNavigation({login, loginOTP: blank});
  await screen.findByTestId('login_login');
  // The captcha is loaded lazily, and the form opens it only once its handle exists, so the test
  // lets it arrive before pressing.
  await act(() => settled(backend, 50));
  // Codes from earlier tests would spoil the count of one at the end.
  backend.codes.clear();
  submit('0811111101');
  expect(store.getState().customAlert.title).toBe(t('login.captcha.title'));
  captchaService.answer = 'a person';
  // Button 0 closes the alert and button 1 tries again.
  store.getState().customAlert.buttons?.[1]?.onPress?.();
  await waitFor(() => expect(backend.codes.size).toBe(1));
});

it('"Try again" restores the stored session, and shows an error if that fails', async () => {
  store.dispatch({type: 'RESET'});
  const {refreshToken} = backend.signIn();
  // A refresh token without an access token makes the login route show the connecting screen.
  store.dispatch(eventApiToken.setToken({refreshToken, expiresAt: 0}));
  renderNavigation({login});
  backend.fail({path: 'auth/refresh-token', status: 500});
  fireEvent.press(screen.getByTestId('connecting_tryAgain'));
  await waitFor(() => expect(store.getState().errorPopup.apiError).toBeDefined());
  // The text is awaited so that the second press doesn't come while the first try still runs.
  await screen.findByText(t('common.try_again'));
  fireEvent.press(screen.getByTestId('connecting_tryAgain'));
  await waitFor(() => expect(store.getState().apiToken.accessToken).toBeDefined());
});
