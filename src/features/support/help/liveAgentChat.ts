import {fireAndForget} from '@/base/fireAndForget';
import {navigate} from '@/base/navigate';
import {buildUrlWithParams} from '@/base/url';
import {supportChats} from '@/device/supportChat';
import {currentLocale} from '@/i18n/i18n';
import {getStore} from '@/store/current';

import {selectChatSettings} from './chatSettings';

let stopListening = () => {};

/** From now on, the end of the conversation doesn't open `postChatUrl`. */
export function forgetLiveAgentChat() {
  stopListening();
  stopListening = () => {};
}

const preChatField = (key: string, value: string, transcriptField: string) => ({
  agentLabel: key,
  key,
  value,
  isVisibleToAgent: true,
  transcriptFields: [transcriptField],
});

/** Opens the chat with an agent, and `postChatUrl` after the conversation. */
export async function startLiveAgentChat(): Promise<void> {
  const chat = supportChats.liveAgent;
  if (!chat) return;
  const state = getStore().getState();
  const {postChatUrl, orgId, buttonId, deploymentId, liveAgentPod} = selectChatSettings(state);
  const customerChatId = String(state.salesforceChat.value.customerChatId);

  // The chat module needs the calls started in this order. It shows failures itself.
  fireAndForget(
    Promise.all([
      chat.setPreChatData(preChatField('CustomChatId', customerChatId, 'CustomChatId__c')),
      chat.setPreChatData(preChatField('AppId', 'OMX', 'appId__c')),
      chat.configure({orgId, buttonId, deploymentId, liveAgentPod}),
      chat.open(),
    ]),
  );
  forgetLiveAgentChat();
  stopListening = supportChats.listen('ChatSessionEnd', ({reason}) => {
    if (reason !== 'EndReasonUser' && reason !== 'EndReasonAgent') return;
    const url = buildUrlWithParams(postChatUrl, {customChatId: customerChatId}, currentLocale());
    navigate('salesforceChat', {url, postChat: true});
  });
}
