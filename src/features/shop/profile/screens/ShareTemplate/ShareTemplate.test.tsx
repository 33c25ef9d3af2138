/*
 * Runs the share pages with navigation, the store and a test backend, and checks what reaches the
 * device: copied text, saved files, shared files and opened links. The tests press elements by
 * their test ids and then read the lists in which the in-memory device modules and the tracking
 * sink record calls. These lists live as long as the file, so the setup empties them before each
 * test.
 */
import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';
import {store} from '@/app/store';
import {navigate, openRoute} from '@/base/navigate';
import {addTrackingSink} from '@/base/tracking';
import {nextCapture} from '@/device/capture/index.memory';
import {clipboard} from '@/device/clipboard';
import {saved} from '@/device/gallery/index.memory';
import {links} from '@/device/links';
import {opened} from '@/device/links/index.memory';
import {shared} from '@/device/sharing/index.memory';
import {i18n, t} from '@/i18n/i18n';
import {backend, runBackend} from '@/testing/backend';
import {blank, frontParams, openScreens, renderNavigation} from '@/testing/navigation';
import {loadShopsAt, startOverAt} from '@/testing/session';
import {settled} from '@/testing/waiting';
import {shareImagePicker} from '@/ui/photos/pickPhoto';
import Share from '../Share/Share';
import {openTemplateLink} from './openTemplateLink';
import ShareTemplate from './ShareTemplate';

// Jest moves this call above the imports, so the page gets the mock. The mock has no
// launchImagePickerLibrary, so a test that picks a photo needs a shop with a menu.
jest.mock('@/ui/photos/pickPhoto', () => ({shareImagePicker: jest.fn()}));

const events: unknown[] = [];
// An event with a value is recorded as a pair, such as share_Other with festival, and one without
// a value as its plain name.
addTrackingSink({customTrackEvent: ({ec, ev}) => events.push(ev ? [ec, ev] : ec)});

runBackend();
beforeAll(() => void (i18n.locale = 'en'));
beforeEach(async () => {
  await startOverAt(backend, {email: 'owner@example.com'});
  await renderNavigation({
    home: blank,
    share: Share,
    shareTemplate: ShareTemplate,
    gpSelfSignUp: blank,
    omxWebview: blank,
    orderDetail: blank,
  });
  // This comes after the start and the first render, so that their events don't count. Setting the
  // length to 0 keeps the same arrays, which the other modules go on filling.
  for (const list of [events, opened, shared, saved.addresses]) list.length = 0;
  // A known text replaces what an earlier test copied, so a copy that doesn't happen can't go
  // unnoticed.
  await clipboard.copy('before');
});

/**
 * The search waits until the element appears, so a press may directly follow a step that opens a
 * page or a dialog.
 */
const press = async (testID: string) => fireEvent.press(await screen.findByTestId(testID));
const message = () => store.getState().share.value.message;

it("copies the shop's links, and offers none for reviews if the shop has no page for them", async () => {
  await act(async () => navigate('share'));
  await screen.findByTestId('share_template0');
  await press('share_copyLinkDelivery');
  await waitFor(() => expect(store.getState().toast.text).toBe('Link copied to clipboard'));
  expect(await clipboard.paste()).toBe('https://example.com/shop/P1001');
  expect(screen.queryByTestId('share_copyLinkKelvra')).toBeNull();

  // The change is made in the backend's data, so the shops must be loaded again before the page
  // can show the second box.
  const shop = backend.world.businesses.find(({id}) => id === 1001);
  Object.assign(shop?.businessInformation ?? {}, {kelvraUrl: 'https://example.com/reviews/1001'});
  await act(() => loadShopsAt(backend, 'owner@example.com'));
  await press('share_copyLinkKelvra');
  await waitFor(async () => expect(await clipboard.paste()).toBe('https://example.com/reviews/1001'));
  expect(events).toEqual(['share', 'copyLinkDelivery', 'copyLinkKelvra']);
});

it("a shop can't share anything before its menu is approved", async () => {
  const shop = backend.world.businesses.find(({id}) => id === 1001);
  if (shop) shop.menuApproved = false;
  await act(() => loadShopsAt(backend, 'owner@example.com'));
  await act(async () => navigate('share'));
  await press('share_back');
  expect(openScreens()).toBe('main home');
});

it('saves and shares the framed photo, and copies the message for the post', async () => {
  await act(async () => navigate('shareTemplate', {templateIndex: 1}));
  await screen.findByTestId('shareTemplate_edit');
  // The answer holds for one pick, here a plain address instead of an object with a uri.
  jest.mocked(shareImagePicker).mockResolvedValueOnce('https://example.com/dish.jpg');
  await press('shareTemplate_frame');
  await waitFor(() =>
    expect(screen.getAllByTestId('framedPhoto_photo')[0]?.props.source).toEqual({uri: 'https://example.com/dish.jpg'}),
  );

  // With a failing capture nothing may be saved, and an alert must appear. The failure is cleared
  // afterwards because the same button is pressed again.
  nextCapture.failure = new Error('not there');
  await press('socialShare_save');
  await act(() => settled(backend, 100));
  expect([saved.addresses, store.getState().customAlert.title]).toEqual([[], t('error.error')]);
  nextCapture.failure = undefined;

  await press('socialShare_save');
  await press('shareModal_button');
  expect(saved.addresses).toEqual(['file:///captured.jpg']);
  expect(await clipboard.paste()).toBe(message());

  await press('socialShare_other');
  await waitFor(() => expect(shared).toEqual([{file: 'file:///captured.jpg', type: 'image/*', text: message()}]));

  // The first press just opens the dialog, so the number of shared files stays at 1 until its
  // button is pressed. That is also why Facebook is tracked twice.
  await press('socialShare_facebook');
  expect(shared).toHaveLength(1);
  await press('shareModal_button');
  await waitFor(() => expect(shared.at(-1)).toMatchObject({app: 'facebook'}));
  expect(events.slice(-3)).toEqual([
    ['share_Other', 'festival'],
    ['share_facebook', 'festival'],
    ['shareNow_facebook', 'festival'],
  ]);

  // The app counts as missing for one call. Its store page is opened instead, and the number of
  // shared files stays at 2.
  jest.spyOn(links, 'canOpen').mockResolvedValueOnce(false);
  await press('socialShare_twitter');
  await waitFor(() => expect(opened).toEqual([expect.stringContaining('com.twitter.android')]));
  expect(shared).toHaveLength(2);
});

it('a locked frame opens the page that unlocks it', async () => {
  // No template has the index x, so the page starts with the first one. The third is the locked
  // one.
  await act(async () => openRoute('shareTemplate', {templateIndex: 'x'}));
  await press('shareTemplate_template2');
  expect(screen.queryByTestId('socialShare_save')).toBeNull();
  await press('shareTemplate_frame');
  expect(openScreens()).toContain('gpSelfSignUp');
  expect(frontParams()).toEqual({
    source: 'shareTemplate',
    trackEventRegisterSuccess: {ec: 'GPsignupsuccessFood', ea: 'success', el: 'shareTemplate'},
  });
});

// A web link is passed on with its escapes, while the query of an app link becomes a number and a
// boolean. A lone percent sign can't be decoded, so that link, like a missing one, leaves the user
// on the home page.
test.each([
  ['https://example.com/a%20b', 'omxWebview', {url: 'https://example.com/a%20b'}],
  ['dpq://orderDetail?id=5&active=true', 'orderDetail', {id: 5, active: true}],
  ['dpq://orderDetail?id=%', 'home', undefined],
  [null, 'home', undefined],
])('the link %s of a frame opens %s', async (link, route, params) => {
  await act(async () => openTemplateLink(link));
  expect(openScreens().split(' ').at(-1)).toBe(route);
  expect(frontParams()).toEqual(params);
});
