/*
 * Tests how the account and email verification screens react when the address is verified outside
 * the app. The time of the verification is changed directly in the fake backend, so the app can
 * learn of it only by loading the settings again.
 */
import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';
import {store} from '@/app/store';
import {goBack, navigate} from '@/base/navigate';
import {moveTo} from '@/device/appState/index.memory';
import {actionsUserSettings} from '@/store/operations/userSettings';
import {backend, runBackend} from '@/testing/backend';
import {blank, openScreens, renderNavigation} from '@/testing/navigation';
import {signInAt} from '@/testing/session';
import {settled} from '@/testing/waiting';

import VerifyEmail from '../VerifyEmail/VerifyEmail';
import Account from './Account';

runBackend();

const setVerifiedTime = (emailVerifiedTime: number | null) =>
  Object.assign(backend.world.users[0] ?? {}, {emailVerifiedTime});

beforeEach(async () => {
  backend.reset();
  // Set before the sign-in, so that no load of the new session sees a verified address.
  setVerifiedTime(null);
  await signInAt(backend);
  renderNavigation({home: blank, account: Account, verifyEmail: VerifyEmail, selfChangeMobilePhone: blank});
});

it('the phone number can be changed once the email address is verified on another device', async () => {
  act(() => navigate('account'));
  await act(() => settled(backend, 20));
  fireEvent.press(screen.getByTestId('account_phone'));
  // The address isn't verified yet, so the press leaves the account on top.
  expect(openScreens()).toMatch(/account$/);

  act(() => goBack());
  // Changed while the account is closed, so the next visit has to fetch it.
  setVerifiedTime(1);
  act(() => navigate('account'));
  await act(() => settled(backend, 20));
  fireEvent.press(screen.getByTestId('account_phone'));
  expect(openScreens()).toMatch(/selfChangeMobilePhone$/);
});

it('the verification screen closes even while another request for the settings is in flight', async () => {
  act(() => navigate('verifyEmail', {email: 'owner@example.com'}));
  setVerifiedTime(1);
  // Holds back the answer to the request of the next line, which is therefore still in flight when
  // the app becomes active.
  const answer = backend.hold({operation: 'getUserSettings'});
  const other = store.dispatch(actionsUserSettings.getUserSettings());
  act(() => moveTo('active'));
  answer();
  await act(async () => void (await other));
  await waitFor(() => expect(openScreens()).toMatch(/account$/));
});
