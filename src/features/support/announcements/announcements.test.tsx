/*
 * Drives the inbox, its category lists, the detail screen and the popup with the app's store
 * against a test backend. The tests navigate, press or dispatch, then read the store, the open
 * screens and the tracked events. They share the store, the backend and `tracked`, so the setup
 * before each test starts the session over and empties the list. Responses held back with
 * `backend.hold` make the states during loading visible long enough to check them.
 */
import {act, fireEvent, render, renderHook, screen, waitFor} from '@testing-library/react-native';
import {Provider} from 'react-redux';
import {store} from '@/app/store';
import {navigate, navigationRef} from '@/base/navigate';
import type {AnyScreen} from '@/base/screen';
import {addTrackingSink} from '@/base/tracking';
import {device} from '@/device/notifications/index.memory';
import {i18n} from '@/i18n/i18n';
import {actionsPopup} from '@/store/operations/popup';
import {backend, runBackend} from '@/testing/backend';
import {blank, openScreens, renderNavigation} from '@/testing/navigation';
import {flagsOn, startOverAt} from '@/testing/session';
import {sendDelayed, until} from '@/testing/waiting';
import {useNoticesBottom} from '@/ui/bottomHeights';
import {RefreshControl} from '@/ui/RefreshControl';

import {actionsAnnouncement} from './operations/announcement';
import Announcement from './popup/Announcement';
import AnnouncementDetail from './screens/AnnouncementDetail/AnnouncementDetail';
import AnnouncementGroup from './screens/AnnouncementGroup/AnnouncementGroup';
import AnnouncementList from './screens/AnnouncementList/AnnouncementList';

const {dispatch, getState} = store;
/**
 * A function rather than a constant, so that each call reads the current state.
 */
const inbox = () => getState().announcement.value;
const categories = () => new Set(inbox().items.map(({category}) => category));
const countOf = (name: string) => inbox().category.find(({category}) => category === name)?.count;

/**
 * One text per event: `clickAnnouncement` with the value 303 becomes 'clickAnnouncement 303'.
 * Without a value, only the name is left.
 */
const tracked: string[] = [];
addTrackingSink({customTrackEvent: ({ec, ev}) => void tracked.push(`${ec} ${ev ?? ''}`.trim())});

const screens: Record<string, AnyScreen> = {
  homepage: blank,
  announcementGroup: AnnouncementGroup,
  announcementList: AnnouncementList,
  announcementDetail: AnnouncementDetail,
};

runBackend();
// Fixed, because the tests look for English texts such as 'Try Again' and 'Inbox'.
beforeAll(() => void (i18n.locale = 'en'));
beforeEach(async () => {
  await startOverAt(backend, {situation: 'news'});
  // Emptied in place, since the sink keeps writing to this same array, and last, so that events
  // from starting over go too.
  tracked.length = 0;
});

it('a notification opens its announcement and marks it as read', async () => {
  // Starts above zero, so that the 0 at the end proves that the app has cleared it.
  device.badge = 3;
  renderNavigation(screens);
  act(() => navigate('announcementGroup', {id: '7003'}));
  // The group screen opens the detail on top of itself, so going back leads to the inbox.
  await waitFor(() => expect(openScreens()).toMatch(/announcementGroup announcementDetail$/));
  await waitFor(() => expect(countOf('EDUCATIONAL')).toBe(0));
  expect([inbox().items[2]?.read, device.badge]).toEqual([true, 0]);
  // Navigation uses 7003, but tracking uses the announcement's `mid`, 303.
  expect(tracked).toContain('clickAnnouncement 303');
});

it('a notification opens its announcement even if the list only loads at the second try', async () => {
  renderNavigation(screens);
  // The first load fails, so the screen must remember the id until the retry brings the list.
  backend.fail({operation: 'getAnnouncement', status: 502});
  act(() => navigate('announcementGroup', {id: '7003'}));
  fireEvent.press(await screen.findByText('Try Again'));
  await waitFor(() => expect(openScreens()).toMatch(/announcementGroup announcementDetail$/));
});

it('notices stay above the sign-up for a campaign', async () => {
  flagsOn.add('campaign-penetration');
  const {result: bottom} = renderHook(useNoticesBottom);
  renderNavigation(screens);
  act(() => navigate('announcementGroup', {id: '7001'}));
  const terms = await screen.findByTestId('termsCheckbox');
  await waitFor(() => expect(terms).toBeEnabled());
  // Tests have no real layout, so the height is reported by hand. Notices must then sit higher
  // than these 200.
  fireEvent(terms, 'layout', {nativeEvent: {layout: {height: 200}}});
  expect(bottom.current).toBeGreaterThan(200);
});

it('a category shows only its own announcements, and the inbox all of them afterwards', async () => {
  renderNavigation(screens);
  // With the counts held back, the announcements are in the store but no row may show yet.
  const respondWithCounts = backend.hold({operation: 'getAnnouncementCategoryCount'});
  act(() => navigate('announcementGroup'));
  await waitFor(() => expect(inbox().items).not.toEqual([]));
  expect(screen.queryByTestId('announcement_0')).toBeNull();
  respondWithCounts();
  fireEvent.press(await screen.findByTestId('announcementCategory_SELLER'));
  await screen.findByTestId('announcementList_list');
  expect(categories()).toEqual(new Set(['SELLER']));
  // Expects one impression per row, in the order of the list.
  const seen = tracked.filter(event => event.startsWith('impressionAnnouncement '));
  expect(seen).toEqual(inbox().items.map(({mid}) => `impressionAnnouncement ${mid}`));
  // The inbox and the category lists share `items` in the store. Holding the response shows the
  // moment between the two, when the old rows must be gone.
  const respond = backend.hold({operation: 'getAnnouncement'});
  act(() => navigate('announcementGroup'));
  // The inbox must not show the rows of the category.
  expect(inbox().items).toEqual([]);
  respond();
  await waitFor(() => expect(categories().size).toBe(4));
});

it('the inbox keeps its rows during a reload, even without categories', async () => {
  // Fails several times, so that repeated requests don't bring the categories after all.
  backend.fail({operation: 'getAnnouncementCategoryCount', status: 500, times: 9});
  renderNavigation(screens);
  act(() => navigate('announcementGroup'));
  await screen.findByTestId('announcement_0');
  const respond = backend.hold({operation: 'getAnnouncement'});
  // Calls the handler directly in place of a pull on the list. The response is still held, so the
  // rows must survive the fetch.
  await act(async () => void screen.UNSAFE_getByType(RefreshControl).props.onRefresh?.());
  expect(inbox().isFetching).toBe(true);
  screen.getByTestId('announcement_0');
  respond();
  await until(() => !inbox().isFetching);
});

it('the title of a category is right if a link opens it', () => {
  renderNavigation(screens);
  // Both cases use the same navigation, so the title of the first must not stick to the second.
  for (const [params, title] of [
    [{category: 'SELLER'}, 'Seller Update'],
    [undefined, 'Inbox'],
  ] as const) {
    act(() => navigate('announcementList', params));
    expect(navigationRef.getCurrentOptions()).toMatchObject({title});
  }
});

it('the list drops stale responses, and a failed page can be loaded again', async () => {
  const {getAnnouncements, loadMoreAnnouncements} = actionsAnnouncement;
  // The response for SELLER only arrives at `respond`, after the newer, unfiltered list. If it
  // weren't dropped, one category would be left instead of four.
  const respond = await sendDelayed(backend, 'getAnnouncement', () => dispatch(getAnnouncements('SELLER')));
  await dispatch(getAnnouncements());
  await respond();
  expect(categories().size).toBe(4);

  // Both ways of loading must fail without blocking the loads that follow.
  for (const load of [loadMoreAnnouncements, getAnnouncements]) {
    backend.fail({operation: 'getAnnouncement', status: 500});
    await expect(dispatch(load())).rejects.toThrow('500');
  }
  // Two calls at once must not add the same page twice: the ids stay unique and the list ends at
  // 20.
  await Promise.all([dispatch(loadMoreAnnouncements()), dispatch(loadMoreAnnouncements())]);
  expect(new Set(inbox().items.map(({id}) => id)).size).toBe(inbox().items.length);
  expect([inbox().items.length, inbox().isFetching]).toEqual([20, false]);
});

describe('the popup', () => {
  it('only opens on the home screen', async () => {
    renderNavigation({...screens, orderDetail: blank});
    await dispatch(actionsAnnouncement.showAnnouncementPopup());
    expect(getState().popup.list).toEqual(['announcement']);
    // Waits for the request that marks the first card, so that it doesn't run on into the next
    // steps.
    await until(() => backend.requests.some(({operation}) => operation === 'markAnnouncementAsRead'));

    dispatch(actionsPopup.close());
    act(() => navigate('orderDetail', {orderId: 1}));
    await dispatch(actionsAnnouncement.showAnnouncementPopup());
    // Away from the home screen the popup isn't queued, though its three cards are in the store.
    expect([getState().popup.list, inbox().popup.length]).toEqual([[], 3]);
  });

  it('lowers the number on the bell with each card that staff have seen', async () => {
    renderNavigation(screens);
    // The starting number comes from the backend. Showing the popup marks the first card and
    // lowers it by 1; marking the card at index 1 lowers it by 2 in all.
    const before = (await dispatch(actionsAnnouncement.getUnreadAnnouncement())).count;
    await dispatch(actionsAnnouncement.showAnnouncementPopup());
    await waitFor(() => expect(inbox().unread.count).toBe(before - 1));
    await dispatch(actionsAnnouncement.markAsReadPopupAnnouncement(1));
    await waitFor(() => expect(inbox().unread.count).toBe(before - 2));
  });

  it('tracks each card once, and leaves the queue when it is closed', async () => {
    renderNavigation(screens);
    await dispatch(actionsAnnouncement.showAnnouncementPopup());
    render(
      <Provider store={store}>
        <Announcement />
      </Provider>,
    );
    const carousel = screen.getByTestId('announcement_carousel');
    // The page width is in the carousel's second style. Page 1 therefore starts at an offset of
    // one width.
    const {width} = carousel.props.style[1];
    // Goes to the second card, back to the first and to the second again. Three scrolls must still
    // give just one impression per card.
    for (const page of [1, 0, 1]) {
      const nativeEvent = {
        contentOffset: {x: page * width},
        contentSize: {width: 4 * width},
        layoutMeasurement: {width},
      };
      fireEvent.scroll(carousel, {nativeEvent});
      // Lets real time pass, so that one scroll can settle before the next begins.
      await act(() => new Promise(resolve => setTimeout(resolve, 200)));
    }
    expect(tracked).toEqual(['impressionAnnouncementPopup 301', 'impressionAnnouncementPopup 302']);
    fireEvent.press(screen.getByTestId('announcement_close'));
    expect(getState().popup.list).toEqual([]);
  });
});
