import {useEffect, useEffectEvent, useState} from 'react';

import {userLog} from '@/base/userLog';
import {eventSalesforceChat} from '@/shared/support/state/salesforceChat';
import {getStore} from '@/store/current';
import {useAppDispatch, useAppSelector} from '@/store/hooks';

import {createCustomerChatId} from '../../customerChatId';
import {forgetLiveAgentChat} from '../../liveAgentChat';
import {type ChatParams, selectPreChatData} from './chatParams';

/**
 * The form before a conversation stores a new chat id, and the page afterwards removes the id when it closes.
 * `isReady`: true once the store has the id that the page needs.
 */
export function useChatId(params: ChatParams) {
  const {postChat} = params;
  const dispatch = useAppDispatch();
  const [newId] = useState(() => createCustomerChatId(getStore().getState()));
  const storedId = useAppSelector(state => state.salesforceChat.value.customerChatId);

  const onMount = useEffectEvent(() => {
    forgetLiveAgentChat();
    if (postChat) return;
    dispatch(eventSalesforceChat.setCustomerChatId(newId));
    const preChatData = selectPreChatData(getStore().getState(), params);
    userLog.record('OMX_APP_PRE_CHAT_DATA', `${preChatData.replaceAll(',', ' ')} ${newId}`);
  });
  const onUnmount = useEffectEvent(() => {
    if (postChat) dispatch(eventSalesforceChat.resetSalesforceChat());
  });
  useEffect(() => {
    onMount();
    return () => onUnmount();
  }, []);
  return {newId, isReady: postChat ? storedId !== undefined : storedId === newId};
}
