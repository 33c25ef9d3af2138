/*
 * Checks which page follows the reason of closing the business, for three states of the shop list.
 * Each case prepares the backend first and then loads the chain into the store, because the page
 * reads the shops from the store alone.
 */
import {act, fireEvent, screen} from '@testing-library/react-native';
import {store} from '@/app/store';
import {navigate} from '@/base/navigate';
import {t} from '@/i18n/i18n';
import {actionsChain} from '@/store/operations/chain';
import {backend, runBackend} from '@/testing/backend';
import {blank, openScreens, renderNavigation} from '@/testing/navigation';
import {signInAt} from '@/testing/session';
import DeleteUserReason from './DeleteUserReason';

runBackend();

// While the shops aren't loaded, the page stays open and asks for the shop.
it.each([
  ['has a shop', () => {}, 'deleteUserReason closeStorePrompt'],
  ['has no shop', () => backend.world.businesses.splice(0), 'deleteUserReason deleteUserVerify'],
  ['has no loaded shops', () => backend.fail({operation: 'getBusinesses', status: 503}), 'deleteUserReason'],
] as const)(
  'The reason "I want to close my business down" opens the right page if the user %s',
  async (_case, arrange, expected) => {
    // The cases share one backend, so this undoes the emptied shop list or the failure that an
    // earlier case left behind.
    backend.reset();
    await signInAt(backend);
    // Must come before the update below, or the store would load the shops as they were before the
    // change.
    arrange();
    await store.dispatch(actionsChain.update());
    renderNavigation({
      home: blank,
      deleteUserReason: DeleteUserReason,
      closeStorePrompt: blank,
      deleteUserVerify: blank,
    });
    await act(async () => navigate('deleteUserReason'));
    fireEvent.press(screen.getByText(t('account.deleteUser.reason.CLOSE_BUSINESS')));
    fireEvent.press(screen.getByTestId('deleteUserReason_next'));
    expect(openScreens()).toBe(`main home ${expected}`);
  },
);
