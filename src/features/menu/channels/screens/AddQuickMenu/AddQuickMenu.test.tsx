/*
 * Runs the quick menu selection on the app's real store, with a test backend that can hold or fail
 * single operations. The tests press elements by test ID and then check the store, the visible
 * items or the parameters of the front screen. Two of them need a shop with several partner
 * brands, which `openOfChain` prepares, and the last one covers a page that loads its items by
 * itself.
 */
import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';
import {store} from '@/app/store';
import {goBack, navigate} from '@/base/navigate';
import {t} from '@/i18n/i18n';
import {eventRestaurant} from '@/store/state/restaurant';
import {backend, runBackend} from '@/testing/backend';
import {blank, frontParams, renderNavigation} from '@/testing/navigation';
import {startOverAt} from '@/testing/session';
import AddQuickMenu from './AddQuickMenu';

const {dispatch, getState} = store;

runBackend();

/**
 * The empty `act` lets promises that the press started settle, so their state updates are rendered
 * before the next step.
 */
async function press(testID: string) {
  fireEvent.press(await screen.findByTestId(testID));
  await act(async () => {});
}

/**
 * Manages shop 2001 of the chain and waits for at least two brands, because the section headers
 * that the tests press are missing with a single one.
 */
async function openOfChain() {
  await startOverAt(backend, {email: 'chain@example.com'});
  dispatch(eventRestaurant.setRestaurant(getState().chain.value?.data.find(({id}) => id === 2001)));
  renderNavigation({home: blank, addQuickMenu: AddQuickMenu, editQuickMenu: blank});
  await act(async () => navigate('addQuickMenu', {popTo: 'selectPartnerMenu'}));
  await waitFor(() => expect(getState().partnerMenu.value.length).toBeGreaterThan(1));
}

test('the editor gets items of one partner brand, in the order in which they were selected', async () => {
  await openOfChain();
  const partners = () => getState().partnerMenu.value;
  for (const {id} of partners()) await press(`addQuickMenu_partner${id}`);
  await waitFor(() => expect(partners().every(({menus}) => menus)).toBe(true));
  const [first, second] = partners().map(({menus = []}) => menus);
  await press(`addQuickMenu_item${first?.[0]?.id}`);
  await press(`addQuickMenu_item${second?.[1]?.id}`);
  // The second button of the alert confirms the change of brand, so the selection is now just
  // `second[1]`.
  await act(async () => getState().customAlert.buttons?.[1]?.onPress?.());
  await press(`addQuickMenu_item${second?.[0]?.id}`);
  await press('addQuickMenu_next');
  await press('addQuickMenu_confirm');
  expect(frontParams()).toEqual({popTo: 'selectPartnerMenu', quickMenuItems: [second?.[1], second?.[0]]});
});

test('a partner brand shows no error while it loads, even if the next one has loaded', async () => {
  await openOfChain();
  const [first, second] = getState().partnerMenu.value;
  const respond = backend.hold({operation: 'getItemsByPartnerId'});
  await press(`addQuickMenu_partner${first?.id}`);
  // The first brand's request must be under way before the second section opens. Otherwise the
  // hold could catch the wrong request.
  await waitFor(() => expect(backend.isIdle()).toBe(false));
  await press(`addQuickMenu_partner${second?.id}`);
  await screen.findAllByTestId(/^addQuickMenu_item/);
  expect(screen.queryByText(t('common.try_again'))).toBeNull();
  respond();
  await waitFor(() => expect(getState().partnerMenu.value[0]?.menus).toBeDefined());
});

test('"Try again" loads the items of a partner brand after a failure', async () => {
  await startOverAt(backend, {email: 'owner@example.com'});
  backend.fail({operation: 'getItemsByPartnerId', status: 500});
  renderNavigation({home: blank, addQuickMenu: AddQuickMenu});
  await act(async () => navigate('addQuickMenu', {}));
  fireEvent.press(await screen.findByText(t('common.try_again')));
  const items = () => screen.queryAllByTestId(/^addQuickMenu_item/).length;
  await waitFor(() => expect(items()).toBeGreaterThan(0));
  expect(screen.queryByText(t('common.try_again'))).toBeNull();

  // Items of the last visit may be on the menu by now, so they aren't shown before the reload.
  act(() => goBack());
  // Holding the partners keeps the page in its reload, so the count of 0 is checked while the
  // store may still have the old items.
  const respond = backend.hold({operation: 'getAvailablePartners'});
  await act(async () => navigate('addQuickMenu', {}));
  expect(items()).toBe(0);
  respond();
  await waitFor(() => expect(items()).toBeGreaterThan(0));
});
