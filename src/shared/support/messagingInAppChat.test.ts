/*
 * Checks the newer support chat against an in-memory device module. That module records native
 * calls in `calls`, fires events through `tell` and can be taken away through `linked`.
 * Configuration and customer id come from the app's real store. Store and `calls` are shared by
 * the tests, so both are prepared again before each one.
 */
import {store} from '@/app/store';
import {eventConfig} from '@/config/state/config';
import {calls, linked, tell} from '@/device/supportChat/index.memory';

import {messagingInAppChat, startNewSalesforceChat} from './messagingInAppChat';
import {eventSalesforceChat} from './state/salesforceChat';

const {dispatch} = store;
const calledMethods = () => calls.map(([name]) => name);

const desk = {
  salesforceMessagingUrl: 'https://chat.example',
  salesforceMessagingOrganizationId: 'org',
  salesforceMessagingDeveloperName: 'desk',
};

beforeEach(() => {
  dispatch({type: 'RESET'});
  dispatch(eventConfig.setConfig({omxConfig: desk}));
  dispatch(eventSalesforceChat.setCustomerChatId('OMX_1'));
  // Emptied in place, because an imported binding can't be assigned and the module must go on
  // writing to the same array.
  calls.length = 0;
});

test('a new conversation starts with the customer id, an existing one continues without it', async () => {
  await startNewSalesforceChat();
  const conversation = {url: 'https://chat.example', organizationId: 'org', developerName: 'desk'};
  // The order counts too: customer data first, then the configuration, then the start. The pattern
  // expects a random UUID, whose third group begins with 4.
  expect(calls).toEqual([
    ['createPreChatData', {CustomChatId: 'OMX_1'}],
    ['configureChat', {...conversation, conversationId: expect.stringMatching(/^[\da-f]{8}-[\da-f]{4}-4/)}],
    ['startChat'],
  ]);
  calls.length = 0;
  await startNewSalesforceChat('known');
  expect(calls).toEqual([['configureChat', {...conversation, conversationId: 'known'}], ['startChat']]);
});

test('invalid data is never sent to the chat service', async () => {
  const {configureChat, createPreChatData, registerToken} = messagingInAppChat;
  const configuration = {url: 'a', organizationId: 'b', developerName: '', conversationId: 'd'};
  // Each input breaks one rule: 1 isn't a text, `developerName` is empty, and so is the token.
  // `registerToken` answers with undefined instead of false.
  expect(await Promise.all([createPreChatData({a: 1}), configureChat(configuration), registerToken('')])).toEqual([
    false,
    false,
    undefined,
  ]);
  expect(calls).toEqual([]);
  // An object without values passes, since `every` is true for an empty list.
  expect(await createPreChatData({})).toBe(true);
  dispatch(eventConfig.setConfig({omxConfig: {...desk, salesforceMessagingDeveloperName: undefined}}));
  await startNewSalesforceChat('known');
  // `createPreChatData` stems from the direct call above, as a known conversation skips it.
  expect(calledMethods()).toEqual(['createPreChatData', 'startChat']);
});

test('new chat listeners replace the earlier ones', () => {
  const [first, second] = [jest.fn(), jest.fn()];
  messagingInAppChat.listenChatEvents({onChatStopped: first});
  messagingInAppChat.listenChatEvents({onChatStopped: second});
  tell('onChatStopped', {});
  expect([first.mock.calls.length, second.mock.calls.length]).toEqual([0, 1]);
});

test('a build without the chat module fails with an explanation, and opens no chat', async () => {
  // Kept to be put back, since later tests would share the missing module.
  const module = linked.messaging;
  linked.messaging = undefined;
  await expect(messagingInAppChat.registerToken('token')).rejects.toThrow('not linked');
  // Resolves although the module is missing, while `registerToken` above rejects.
  await startNewSalesforceChat();
  linked.messaging = module;
  expect(calls).toEqual([]);
});
