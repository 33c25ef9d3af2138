/*
 * Runs the QR code page against the test backend and an in-memory gallery, first with a save that
 * fails and then with one that succeeds.
 */
import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';
import {store} from '@/app/store';
import {saved} from '@/device/gallery/index.memory';
import {i18n} from '@/i18n/i18n';
import {backend, runBackend} from '@/testing/backend';
import {renderNavigation} from '@/testing/navigation';
import {startOverAt} from '@/testing/session';
import {settled} from '@/testing/waiting';
import QrcodeCard from './QrcodeCard';

runBackend();
// The expected toast is English. `void` keeps the hook from returning the assigned value.
beforeAll(() => void (i18n.locale = 'en'));

it('the page, opened by a link, saves the QR code to the photos', async () => {
  await startOverAt(backend, {situation: 'reward-cards', email: 'owner@example.com'});
  await renderNavigation({qrcodeCard: QrcodeCard});
  await screen.findByTestId('qrcodeCard_save');
  const save = () => fireEvent.press(screen.getByTestId('qrcodeCard_save'));
  // The gallery now fails, so the first press must not report success.
  saved.failure = new Error('refused');
  save();
  // Buttons ignore a second press that follows too soon.
  await act(() => settled(backend, 60));
  expect(store.getState().toast.text).toBeUndefined();
  saved.failure = undefined;
  save();
  await waitFor(() => expect(store.getState().toast.text).toBe('Saved to your album'));
  // One address for two presses: the failed attempt left nothing behind.
  expect(saved.addresses).toHaveLength(1);
});
