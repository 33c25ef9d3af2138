/*
 * Tests the support chat from the form to the page after the conversation, with the app's store, a
 * test backend and a chat module in memory. The first block renders the navigation and plays the
 * part of the web page by calling the props of `WebPage`, and the part of the chat module with
 * `tell`. The table at the end calls `getPreChatData` directly and needs no screen.
 */
import {act, screen} from '@testing-library/react-native';
import {store} from '@/app/store';
import {openRoute} from '@/base/navigate';
import {eventConfig} from '@/config/state/config';
import {calls, tell} from '@/device/supportChat/index.memory';
import {WebPage} from '@/device/webPage';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import {startSalesforceChat} from '@/shared/support/supportChat';
import type {Business} from '@/store/business';
import {backend, runBackend} from '@/testing/backend';
import {blank, openScreens, renderNavigation} from '@/testing/navigation';
import {startOverAt} from '@/testing/session';

import {getPreChatData} from './preChat';
import SalesforceChat from './screens/SalesforceChat/SalesforceChat';

const {dispatch, getState} = store;
const SITE = 'https://chat.example';
const PRE_CHAT = `${SITE}/prechat`;

const page = () => screen.UNSAFE_getByType(WebPage).props;
const chatId = () => getState().salesforceChat.value.customerChatId;
/**
 * Reads the props at the time of the call, so the event reaches the handler of the latest render.
 * `from` is the address of the page that sends the event.
 */
const postEvent = (eventName: string, from = PRE_CHAT) =>
  act(async () => page().onMessage?.(JSON.stringify({eventName}), from));

describe('the screen', () => {
  runBackend();
  beforeEach(async () => {
    await startOverAt(backend);
    // These addresses replace the defaults of the build, see `selectChatSettings`.
    dispatch(
      eventConfig.setConfig({omxConfig: {salesForcePreChatUrl: PRE_CHAT, salesForcePostChatUrl: `${SITE}/postchat`}}),
    );
    // The array is shared by all tests, so it is emptied in place. Otherwise calls from an earlier
    // test would count.
    calls.length = 0;
    renderNavigation({homepage: blank, orderDetail: blank, salesforceChat: SalesforceChat});
  });

  it('only pages of the support service get data about the user', () => {
    const onLeave = jest.fn();
    act(() => startSalesforceChat({restaurant: getState().restaurant.value, useCase: 'APPEAL', onLeave}));
    expect(page().url).toContain(`customChatId=${encodeURIComponent(String(chatId()))}`);
    const script = page().scriptFor;
    expect(script?.(PRE_CHAT)).toMatch(/setPrechatData\({.*"useCase":"APPEAL","email":"owner@example.com"/);
    // The first address starts with the text of `SITE`, but its host is chat.example.evil.example.
    // A comparison of prefixes would accept it.
    expect([script?.(`${SITE}.evil.example/`), script?.('https://evil.example')]).toEqual([undefined, undefined]);
  });

  it('the form opens the chat with an agent, and the last page opens after the conversation', async () => {
    // `restaurant` is a text and `order` a number here, not objects. The chat must start all the
    // same.
    act(() => openRoute('salesforceChat', {restaurant: 'text', order: 5}));
    // The event is right but comes from another site, so the form stays open.
    await postEvent('launchChat', 'https://evil.example');
    expect(openScreens()).toMatch(/salesforceChat$/);
    // Keeps the handler from before the chat starts. The second event reaches it after the form
    // has closed, and must not start a second chat: `configure` and `open` are expected once.
    // `setPreChatData` is there twice because one start sends two fields.
    const {onMessage} = page();
    await postEvent('launchChat');
    await act(async () => onMessage?.('{"eventName": "launchChat"}', PRE_CHAT));
    expect(openScreens()).toMatch(/manageBranch$/);
    expect(calls.map(([name]) => name)).toEqual(['setPreChatData', 'setPreChatData', 'configure', 'open']);

    // Only an end by the user or the agent opens the last page. With this reason, the screen stays
    // as it is.
    act(() => tell('ChatSessionEnd', {reason: 'EndReasonNoAgentsAvailable'}));
    expect(openScreens()).toMatch(/manageBranch$/);
    // Read before the conversation ends, because the last page must carry the id of this
    // conversation, and `endPostchat` clears it.
    const id = chatId();
    act(() => tell('ChatSessionEnd', {reason: 'EndReasonAgent'}));
    expect(page().url).toContain(`/postchat?customChatId=${encodeURIComponent(String(id))}`);
    await postEvent('endPostchat', `${SITE}/postchat`);
    expect([openScreens(), chatId()]).toEqual([expect.stringMatching(/manageBranch$/), undefined]);
  });

  it('a question about another order opens a new form, even if the last form is still open', async () => {
    // Needs at least two orders in the test backend.
    const [first, second] = backend.world.orders.map(({id}) => ({id}));
    const openChat = (about?: {id: number}) => act(() => startSalesforceChat({useCase: 'HELP_ORDER', order: about}));
    openChat(first);
    const {url} = page();
    // Puts another screen over the first form, which stays open below.
    act(() => openRoute('orderDetail'));
    openChat(second);
    expect(page().url).not.toBe(url);
    expect(page().url).toContain(`customChatId=${encodeURIComponent(String(chatId()))}`);
    // A second press keeps the form, with the text typed there.
    const secondUrl = page().url;
    openChat(second);
    expect(page().url).toBe(secondUrl);
  });

  it('`onLeave` is called when the user leaves the form', async () => {
    const onLeave = jest.fn();
    act(() => startSalesforceChat({useCase: 'APPEAL', onLeave}));
    await postEvent('endPrechat');
    expect(onLeave).toHaveBeenCalledTimes(1);
    expect(openScreens()).toMatch(/manageBranch$/);
  });
});

/**
 * Has no `contact` and no `rankBadge`, so the phone number and the ranking become empty texts.
 * `posEnabled` alone is enough for the type "POS".
 */
const shop = {
  posEnabled: true,
  businessInformation: {publicId: 'p1', name: {primary: 'ครัว'}, uiMode: 'FOOD'},
} as Business;
/**
 * 5.5 hours are cut to "5", and the half hour leaves room for a slow run. Without `options`, the
 * language isn't "TH", so `isForeignOrder` is true.
 */
const order = {
  orderId: 'LM-1',
  createdTime: Date.now() - 5.5 * 3_600_000,
  revenueRecognitionTime: null,
  appPlatform: 'MINI_PROGRAM_X',
} as OrderDetail;

test.each([
  ['a chat without a shop or an order', {}, {appId: 'OMX', os: 'ANDROID', gpStatus: false}],
  [
    'a chat about a shop',
    {restaurant: shop},
    {merchantId: 'p1', merchantPhone: '', merchantType: 'POS', customerRanking: ''},
  ],
  [
    'a chat about an order',
    {order},
    {orderCreatedTimeByHours: '5', orderFinishedTime: 'null', isForeignOrder: true, WechatOrder: 'Yes'},
  ],
  [
    "a chat with the caller's own fields",
    {restaurant: shop, preChatData: '{"merchantId": "p2", "more": 1}'},
    {merchantId: 'p2', more: 1},
  ],
  ['a chat with invalid JSON', {preChatData: '{'}, {appId: 'OMX'}],
])('support gets the right data for %s', (_, request, expected) => {
  const fields = JSON.parse(getPreChatData({inDebt: false, ...request}));
  expect(fields).toMatchObject(expected);
  // False is turned into undefined, which JSON leaves out.
  expect(fields).not.toHaveProperty('inDebt');
});
