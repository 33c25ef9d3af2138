import {execPromise} from '@/base/execPromise';
import {supportChats} from '@/device/supportChat';
import type {ChatEvents, Conversation} from '@/device/supportChat/types';
import {getStore} from '@/store/current';

const events = ['onChatStarted', 'onChatStopped', 'onCoreError', 'onConversationError'] as const;

type Handlers = {[Event in (typeof events)[number]]?: (event: ChatEvents[Event]) => void};

function linkedChat() {
  if (supportChats.messaging) return supportChats.messaging;
  throw new Error(
    'The in-app messaging module is not linked into this app. Add its package to the native projects, install the pods (iOS) and build the app again.',
  );
}

let subscriptions: (() => void)[] = [];

const isTexts = (data?: Record<string, unknown>): data is Record<string, string> =>
  data !== undefined && Object.values(data).every(value => typeof value === 'string');

/** The native module of the newer support chat. Invalid data never reaches the native module. */
export const messagingInAppChat = {
  createPreChatData: async (data?: Record<string, unknown>): Promise<boolean> => {
    if (!isTexts(data)) return false;
    await linkedChat().createPreChatData(data);
    return true;
  },

  configureChat: async ({url, organizationId, developerName, conversationId}: Partial<Conversation>) => {
    if (!url || !organizationId || !developerName || !conversationId) return false;
    await linkedChat().configureChat({url, organizationId, developerName, conversationId});
    return true;
  },

  startChat: async () => linkedChat().startChat(),

  /** Replaces the earlier handlers. */
  listenChatEvents(handlers: Handlers = {}) {
    linkedChat();
    messagingInAppChat.removeChatEvents();
    subscriptions = events.map(event => supportChats.listen(event, handlers[event] ?? (() => {})));
  },

  removeChatEvents() {
    for (const stop of subscriptions.splice(0)) stop();
  },

  /** Registers the push token for the chat's notifications. */
  registerToken: async (token: string): Promise<unknown> => (token ? linkedChat().registerToken(token) : undefined),
};

async function openConversation(conversationId?: string) {
  const {config, salesforceChat} = getStore().getState();
  if (!config.value) return;
  const {salesforceMessagingUrl, salesforceMessagingOrganizationId, salesforceMessagingDeveloperName} =
    config.value.omxConfig;
  // In an existing conversation, the agent already has the customer's id.
  if (!conversationId) {
    await messagingInAppChat.createPreChatData({CustomChatId: String(salesforceChat.value.customerChatId)});
  }
  await messagingInAppChat.configureChat({
    organizationId: salesforceMessagingOrganizationId,
    developerName: salesforceMessagingDeveloperName,
    url: salesforceMessagingUrl,
    conversationId: conversationId || crypto.randomUUID(),
  });
  await messagingInAppChat.startChat();
  // Only subscribes. The app does nothing on these events.
  messagingInAppChat.listenChatEvents();
}

/** Opens the newer support chat, by default with a new conversation. Does nothing without the native module. */
export const startNewSalesforceChat = async (conversationId?: string): Promise<void> =>
  void (await execPromise(openConversation(conversationId)));
