import {useIsFocused} from '@react-navigation/native';
import {useEffect, useEffectEvent} from 'react';

import type {IncomingMessage} from '@/features/orders/alerts/orderEvent';
import {messageEmitter} from '@/features/orders/order/messageEmitter';

type Callback = (message: IncomingMessage) => void;
type Options = {focusedOnly?: boolean};

/** Hears of every status message while the screen is there, or only while it is in front. */
export function useMessage(callback: Callback, {focusedOnly = false}: Options = {}) {
  const isFocused = useIsFocused();
  const isListening = isFocused || !focusedOnly;
  const hear = useEffectEvent(callback);
  useEffect(() => (isListening ? messageEmitter.on(message => hear(message)) : undefined), [isListening]);
}

export function useOrderMessage(callback: Callback, options?: Options) {
  useMessage(message => {
    if (message.data?.orderId) callback(message);
  }, options);
}
