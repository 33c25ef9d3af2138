/*
 * Renders the real header against the test backend, with blank pages for the screens it can open.
 * The tests cover the bell, the share hint, the reload on coming back and the rank. Where they
 * change the backend's world, the header can show the change only after the store has loaded the
 * shop again.
 */
import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';
import {store} from '@/app/store';
import {goBack, navigate} from '@/base/navigate';
import {eventRemoteConfig} from '@/config/state/remoteConfig';
import {actionsAnnouncement} from '@/features/support/announcements/operations/announcement';
import {t} from '@/i18n/i18n';
import {actionsChain} from '@/store/operations/chain';
import {backend, runBackend} from '@/testing/backend';
import {blank, openScreens, renderNavigation} from '@/testing/navigation';
import {flagsOn, startOverAt} from '@/testing/session';
import {findBusiness} from '../../../backend/world/orders';
import {BranchHeader} from './BranchHeader';

const {dispatch} = store;

runBackend();

/**
 * The flags are added after starting over and before rendering, so the header has them from its
 * first render.
 */
async function openHeader(...flags: string[]) {
  await startOverAt(backend, {situation: 'quiet-morning'});
  for (const flag of flags) flagsOn.add(flag);
  renderNavigation({
    manageBranch: BranchHeader,
    announcementGroup: blank,
    gpSelfSignUp: blank,
    share: blank,
    webview: blank,
  });
  // Lets effects and promises of the first render finish before a test looks at the screen.
  await act(async () => {});
}

it('The bell shows the number of unread announcements to users who may read them', async () => {
  await openHeader();
  expect(screen.queryByTestId('letter')).toBeNull();
  // The bell was missing above because this setting was not on yet. Remote values are set as text,
  // hence 'true' in quotes.
  act(() => void dispatch(eventRemoteConfig.setRemoteConfig({viewInboxPermission: 'true'})));
  await screen.findByTestId('letter');
  // Requests the number directly and waits for it, so the check below doesn't depend on the timing
  // of the bell's own request.
  await act(async () => void (await dispatch(actionsAnnouncement.getUnreadAnnouncement(1001))));
  expect(screen.getByTestId('announcement_number_unread_badge')).toHaveTextContent('4');
  fireEvent.press(screen.getByTestId('letter'));
  expect(openScreens()).toBe('main manageBranch announcementGroup');
});

it('A hint points to the share button until the user has pressed it', async () => {
  await openHeader('revamp-share');
  screen.getByText(t('share.tooltip'));
  await act(async () => fireEvent.press(screen.getByTestId('share_navbar')));
  expect(openScreens()).toBe('main manageBranch share');
  await act(async () => goBack());
  expect(screen.queryByText(t('share.tooltip'))).toBeNull();
});

it('When staff come back to the home, it shows that another device has closed the shop', async () => {
  await openHeader();
  // Takes the cancel text as the sign that the shop's status is set by hand.
  const isSetByHand = () => screen.queryByText(t('common.cancel')) !== null;
  expect(isSetByHand()).toBe(false);
  // The header reloads the shop when the home comes back into focus, so the test has to leave the
  // home first.
  await act(async () => navigate('share'));
  const forceStatusEndAt = Date.now() + 3_600_000;
  // Changes the backend only, as another device would. The store still holds the open shop until
  // the reload.
  Object.assign(findBusiness(backend.world, 1001).deliveryStatus, {forceClose: true, forceStatusEndAt});
  await act(async () => goBack());
  await waitFor(() => expect(isSetByHand()).toBe(true));
});

// GOOD appears twice because the flag changes its text. BASIC has no icon in either look and keeps
// its text with the flag on. NONE_GP is the one rank here that opens the sign-up instead of a web
// page.
it.each([
  ['GOOD', '', 'กู๊ด', 'webview'],
  ['GOOD', 'merchant-rank-update', 'ร้านแนะนำ', 'webview'],
  ['BASIC', 'merchant-rank-update', 'BASIC', 'webview'],
  ['NONE_GP', '', 'NON GP', 'gpSelfSignUp'],
])('The rank %s, with the flag "%s", shows %s and opens the page %s', async (rankBadge, flag, text, route) => {
  await openHeader(flag);
  findBusiness(backend.world, 1001).businessInformation.rankBadge = rankBadge;
  // Brings the changed rank into the store, since the header has already loaded the shop with its
  // former one.
  await act(async () => void (await dispatch(actionsChain.getBusinessById(1001))));
  expect(screen.getByTestId('manageBranch_ranking')).toHaveTextContent(text);
  fireEvent.press(screen.getByTestId('manageBranch_ranking'));
  expect(openScreens()).toBe(`main manageBranch ${route}`);
});
